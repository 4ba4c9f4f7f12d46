namespace Morvane.Tests;

public sealed class WordFilterTests
{
    [Theory]
    [InlineData("ab", "xaby", "x**y")]
    [InlineData("ab", "ABY", "ABY")]
    [InlineData("ab", "a b", "***")]
    [InlineData("ab", " ab", "***")]
    [InlineData("ab", "ab!x", "***x")]
    [InlineData("ab", "ab!", "***")]
    [InlineData("ab", "abb abc", "******c")]
    [InlineData("a-b", "ab", "**")]
    [InlineData("ab\r\nabc", "abc", "**c")]
    [InlineData("ab ", "ab", "ab")]
    [InlineData("ab\ncd", "ab abcd", "ab*****")]
    [InlineData("坏人", "大坏,人!", "大****")]
    [InlineData("ab", "", "")]
    [InlineData("ab", "?! é😀", "?! é😀")]
    public void ListedWords_AreMasked(string list, string text, string shown)
    {
        var words = new WordFilter();
        Assert.Equal(text, words.Mask(text));
        words.Read(list);
        words.Read("x\r\ny");
        Assert.Equal(shown, words.Mask(text));
    }

    [Fact]
    public void NamesOfOthers_AreShownWithoutThem()
    {
        using var game = new TestGame("MainMenu");
        Assert.Equal(("Big******x", "Kettle"), (ForeignText.Show("Big Shit x", 10), ForeignText.Show("Kettle", 10)));
        Assert.Equal([" fu ck!"], SensitiveWordUtil.GetAllSensitiveWords("o fu ck!"));
    }
}
