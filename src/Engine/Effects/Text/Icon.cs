namespace Vorax.Engine;

/// <summary>
/// A sign drawn like a letter, see <see cref="Strokes"/>: it stands alone on a canvas or among the words of a text, sharp at
/// any size and as heavy as the text.
/// </summary>
public sealed class Icon
{
    // Numbers that Unicode leaves to everybody's own use.
    private const int FirstCode = 0xE000;

    private static readonly List<Icon> All = [];

    /// <summary>Make each icon once and keep it in a static field.</summary>
    public Icon(string drawing)
    {
        Letter = new Letter(new Strokes(drawing), Typeface.IconWidth);
        lock (All)
        {
            Code = FirstCode + All.Count;
            All.Add(this);
        }
    }

    public int Code { get; }

    internal Letter Letter { get; }

    /// <summary>The icon as a letter for a text.</summary>
    public override string ToString() => char.ToString((char)Code);

    internal static Icon? Find(int code)
    {
        int index = code - FirstCode;
        return index >= 0 && index < All.Count ? All[index] : null;
    }
}
