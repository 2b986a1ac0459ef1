namespace Vorax.Tests;

public class NameTests
{
    /// <summary>Whatever a stranger calls himself, it is one short word in a line that somebody else has written.</summary>
    [Theory]
    [InlineData("Maja", "Maja")]
    [InlineData("  ", "Player")]
    [InlineData("a\nb", "a?b")]
    [InlineData("\u202Ecila", "?cila")]
    [InlineData("<size=900%>[EVENT]", "(size=900%)(EVENT)")]
    [InlineData("\u3164\u2800", "Player")]
    [InlineData("\u0301\u0301", "Player")]
    [InlineData("Ho\u0302\u0323a\u0301\u0301\u0301\u0301\u0301", "Ho\u0302\u0323a\u0301\u0301")]
    [InlineData("1234567890123456789012345", "12345678901234567890")]
    public void A_name_is_no_order(string typed, string shown) => Assert.Equal(shown, StrangeText.CleanName(typed));
}
