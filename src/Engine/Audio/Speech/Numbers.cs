/*
 * Spells a string of digits, as a number when it is short and has no leading zero, otherwise digit
 * by digit: "007" becomes zero, zero, seven.
 */
namespace Morvane.Engine;

/// <summary>Figures as words.</summary>
internal static class Numbers
{
    private const int MostDigits = 6;

    private static readonly string[] small =
    [
        "zero", "one", "two", "three", "four", "five", "six", "seven", "eight", "nine", "ten", "eleven", "twelve",
        "thirteen", "fourteen", "fifteen", "sixteen", "seventeen", "eighteen", "nineteen",
    ];

    /// <summary>
    /// The empty entries only keep the index equal to the tens digit; values below 20 never get
    /// here.
    /// </summary>
    private static readonly string[] tens =
        ["", "", "twenty", "thirty", "forty", "fifty", "sixty", "seventy", "eighty", "ninety"];

    /// <summary>Words for a whole number below a million. Anything longer is read figure by figure.</summary>
    public static IEnumerable<string> Spell(string digits) =>
        digits.Length > MostDigits || !int.TryParse(digits, out int value) || (digits[0] == '0' && digits.Length > 1)
            ? digits.Where(char.IsAsciiDigit).Select(static digit => small[digit - '0'])
            : Spell(value);

    /// <summary>
    /// Needs 0 or more. Each case splits off the largest unit: 12005 gives twelve, thousand, five.
    /// </summary>
    private static IEnumerable<string> Spell(int value) => value switch
    {
        < 20 => [small[value]],
        < 100 => [tens[value / 10], .. Rest(value % 10)],
        < 1000 => [small[value / 100], "hundred", .. Rest(value % 100)],
        _ => [.. Spell(value / 1000), "thousand", .. Rest(value % 1000)],
    };

    /// <summary>
    /// Leaves out a zero remainder, so 20 is "twenty" and not "twenty zero".
    /// </summary>
    private static IEnumerable<string> Rest(int value) => value == 0 ? [] : Spell(value);
}
