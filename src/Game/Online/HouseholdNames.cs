using System.Security.Cryptography;

namespace Morvane;

/// <summary>
/// What a player is called until he says otherwise: six who are all called Porter help nobody. He has a title, or who reads "Ladle" over
/// a friend looks for the ladle.
/// </summary>
public static class HouseholdNames
{
    /// <summary>With the title none is longer than a name may be.</summary>
    private static readonly string[] names =
    [
        "Doily", "Castor", "Gravy", "Trivet", "Bobbin", "Ladle", "Pelmet", "Tassel", "Sieve", "Thimble",
        "Bolster", "Grater", "Kettle", "Spoon", "Ottoman", "Dustpan", "Whisk", "Coaster", "Valance", "Mangle",
        "Tureen", "Scuttle", "Cruet", "Duster", "Skillet", "Bellows", "Candle", "Fender", "Settee", "Spindle",
        "Crumpet", "Pipkin", "Poker", "Toecap", "Washtub", "Hassock", "Napkin", "Tongs", "Latch", "Pantry",
    ];

    /// <summary>Real chance: two windows that start together are two players.</summary>
    public static string Draw() => "Dr " + names[RandomNumberGenerator.GetInt32(names.Length)];
}
