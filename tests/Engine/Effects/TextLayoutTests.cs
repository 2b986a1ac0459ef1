/*
 * Lays out short texts and reads the letters back one by one. The tests cover line breaks in
 * several scripts, the effect of tags on the letters after them, and alignment against the text's
 * own origin. Sizes of 1 and 2 keep the expected positions easy to work out.
 */
namespace Vorax.Tests;

public class TextLayoutTests
{
    [Theory]
    [InlineData("one two three", "one two |three")]
    [InlineData("well-known words", "well-|known |words")]
    [InlineData("a\nb<br>c", "a|b|c")]
    [InlineData("abcdefghijklmnop", "abcdefghij|klmnop")]
    [InlineData("速度は武器である。走れ", "速度は武|器であ|る。走れ")]
    [InlineData("私は彼「走れ」と言う", "私は彼|「走れ」|と言う")]
    [InlineData("로프를 당겨 날아라", "로프를 |당겨 |날아라")]
    public void Lines_break_where_readers_expect_it(string text, string lines)
    {
        var layout = new TextLayout();
        layout.Lay(text, new TextStyle(1) { WrapWidth = 4.6f });
        string seen = "";
        float y = 0;
        // Rebuilds the text with a bar wherever a letter lies lower than the one before, y growing
        // downwards. Spaces stay at the end of their line, whereas a newline or a break tag leaves
        // no letter.
        foreach (ref var letter in layout.Letters)
        {
            if (letter.Position.Y > y)
                seen += "|";
            y = letter.Position.Y;
            seen += (char)letter.Code;
        }
        Assert.Equal(lines, seen);
    }

    [Fact]
    public void Tags_change_colour_size_and_place_and_take_no_room()
    {
        var layout = new TextLayout();
        // Known tags leave no letters, so a to e have the indices 0 to 4. The unknown tag stays as
        // text and its bracket is number 5. Half of the wrap width of 20 puts e at 10.
        layout.Lay("a<color=#FF000080>b</color>c<size=200%>d</size><pos=50%>e<unknown>", new TextStyle(1) { WrapWidth = 20 });
        var letters = layout.Letters;
        Assert.Equal('<', letters[5].Code);
        Assert.Equal(new Color(1, 0, 0, 128 / 255f), letters[1].Color);
        Assert.Equal(Color.White, letters[2].Color);
        Assert.Equal(2, letters[3].Size);
        Assert.Equal((1, 10), (letters[4].Size, letters[4].Position.X));
    }

    [Fact]
    public void Aligned_lines_end_at_the_text_s_place()
    {
        var style = new TextStyle(2) { Align = TextAlign.Right, Anchor = TextAnchor.Bottom };
        var layout = new TextLayout();
        layout.Lay("long line \nend", style);
        var last = layout.Letters[^1];
        // Right alignment ends the line at x = 0, so the letter's position is negative by its own
        // advance.
        Assert.Equal(0, last.Position.X + last.Advance, 0.001f);
        Assert.Equal(0, last.Position.Y, 0.001f);
        // The space before the line break must not count towards the width.
        Assert.Equal(layout.Width, TextMetrics.Measure("long line", style).X, 0.001f);
    }
}
