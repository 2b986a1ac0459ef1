/*
 * Checks the built-in typeface for completeness, spacing and icons. Glyphs come from
 * `Typeface.Find`, and their stroke points, advances and kerning are compared directly, without
 * drawing. `Distance` sets two letters side by side as a text would, which lets one test go
 * through all pairs.
 */
namespace Vorax.Tests;

public class TypefaceTests
{
    [Fact]
    public void Every_letter_of_the_game_s_western_languages_is_there()
    {
        const string Needed =
            "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789"
            + "ÀÂÆÇÉÈÊËÎÏÔŒÙÛÜŸàâæçéèêëîïôœùûüÿÄÖÜẞäöüßÁÉÍÓÚÑÜáéíóúñü¿¡"
            + ".,:;!?…'\"’‘“”„‚«»‹›()[]{}/\\|-–—_+−=×÷<>*#%&@$€£°©•·→←↑↓✓";
        // Joining the missing signs makes a failure name them all at once.
        Assert.Equal("", string.Concat(Needed.Where(static sign => Typeface.Find(sign) is null)));
    }

    [Fact]
    public void Figures_never_dance()
    {
        // One shared advance and no kerning keep a changing number from shifting the text around
        // it.
        Assert.Single("0123456789".Select(static figure => Typeface.Advance(figure, TextWeight.Regular)).Distinct());
        Assert.Equal(0, Typeface.Kerning('1', '7'));
    }

    [Fact]
    public void Neighbours_never_touch()
    {
        const string Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz.,!?";
        foreach (char first in Letters)
        {
            foreach (char second in Letters)
            {
                // `Distance` measures between the middles of strokes. Half a stroke's thickness
                // belongs to each letter, so one whole weight is taken off to get the visible gap.
                float gap = Distance(first, second) - TextWeight.Regular;
                Assert.True(gap > 0.01f, $"{first}{second} leave {gap:0.000} between them");
            }
        }
    }

    [Fact]
    public void An_icon_stands_among_words()
    {
        // An icon turns into text through `ToString`, whose first character must lead to a glyph
        // like any letter.
        var icon = new Icon("0,0 62,62 / 0,62 62,0");
        Assert.NotNull(Typeface.Find(icon.ToString()[0]));
        var style = new TextStyle(10);
        float with = TextMetrics.Measure($"a{icon}b", style).X;
        // Advances are in units of the text size, so at size 10 the icon adds ten times its width.
        Assert.Equal(TextMetrics.Measure("ab", style).X + Typeface.IconWidth * 10, with, 0.5f);
    }

    /// <summary>
    /// Moves the second letter by the first one's advance plus the pair's kerning, then compares
    /// every point with every other. Both letters must exist in the typeface.
    /// </summary>
    private static float Distance(char first, char second)
    {
        float shift = Typeface.Find(first)!.Advance + Typeface.Kerning(first, second);
        var right = Typeface.Find(second)!.Strokes.Lines.SelectMany(static line => line.Points).ToArray();
        float nearest = float.PositiveInfinity;
        foreach (var left in Typeface.Find(first)!.Strokes.Lines.SelectMany(static line => line.Points))
        {
            foreach (var point in right)
                nearest = Math.Min(nearest, Vector2.Distance(left, point + new Vector2(shift, 0)));
        }
        return nearest;
    }
}
