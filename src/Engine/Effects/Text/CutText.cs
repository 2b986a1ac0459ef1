namespace Vorax.Engine;

/// <summary>A text as far as there is room for it, as for names that strangers chose. It is cut anew only when something changes.</summary>
public sealed class CutText
{
    private const string More = "…";

    private (string Whole, float Size, float Room) cutFor = ("", 0, 0);
    private string shown = "";

    public string Fit(string text, in TextStyle style, float room)
    {
        if (cutFor == (text, style.Size, room))
            return shown;
        cutFor = (text, style.Size, room);
        return shown = Cut(text, style, room);
    }

    private static string Cut(string text, in TextStyle style, float room)
    {
        if (TextMetrics.Measure(text, style).X <= room)
            return text;
        for (int length = text.Length - 1; length > 0; length--)
        {
            string start = text[..length].TrimEnd() + More;
            if (TextMetrics.Measure(start, style).X <= room)
                return start;
        }
        return "";
    }
}
