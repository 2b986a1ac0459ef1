/*
 * Checks that `CutText` leaves a fitting text alone and shortens a longer one with an ellipsis,
 * taking the measured width of the short name as the room for both.
 */
namespace Vorax.Tests;

public class CutTextTests
{
    [Fact]
    public void A_text_is_cut_where_its_room_ends()
    {
        var style = new TextStyle(10);
        float room = TextMetrics.Measure("Maja Østergård", style).X;
        var cut = new CutText();
        Assert.Equal("Maja Østergård", cut.Fit("Maja Østergård", style, room));
        string shown = cut.Fit("Maja Østergård-Larsen", style, room);
        Assert.StartsWith("Maja Ø", shown);
        Assert.EndsWith("…", shown);
        // The lower bound catches a cut that throws away far more than it must.
        Assert.InRange(TextMetrics.Measure(shown, style).X, room * 0.7f, room);
    }
}
