namespace Vorax.Engine;

/// <summary>
/// Puts words and numbers together without a string, for texts that change all the time. An interpolated text would box its
/// numbers until the runtime has found time to optimize it: in the first minutes of every session.
/// </summary>
public ref struct LetterWriter(Span<char> room)
{
    private readonly Span<char> room = room;
    private int count;

    public readonly ReadOnlySpan<char> Written => room[..count];

    public void Add(ReadOnlySpan<char> words)
    {
        words.CopyTo(room[count..]);
        count += words.Length;
    }

    public void Add(float number, ReadOnlySpan<char> format)
    {
        number.TryFormat(room[count..], out int written, format);
        count += written;
    }

    public void Add(int number, ReadOnlySpan<char> format = default)
    {
        number.TryFormat(room[count..], out int written, format);
        count += written;
    }
}
