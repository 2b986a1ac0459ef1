namespace Vorax.Engine;

/// <summary>A text that may change in every frame: new letters go where the old ones were, and no string is made for them.</summary>
public sealed class ChangingText
{
    private char[] letters = new char[16];
    private int count;
    private string? whole = "";

    public ReadOnlySpan<char> Letters => letters.AsSpan(0, count);

    /// <summary>False when the text is the same as before.</summary>
    public bool Set(ReadOnlySpan<char> text)
    {
        if (Letters.SequenceEqual(text))
            return false;
        if (letters.Length < text.Length)
            letters = new char[Math.Max(text.Length, letters.Length * 2)];
        text.CopyTo(letters);
        count = text.Length;
        whole = null;
        return true;
    }

    public override string ToString() => whole ??= new string(Letters);
}
