namespace Vorax.Content.Sounds.Music;

/// <summary>Notes and keys by name.</summary>
internal static class Scale
{
    private const string Letters = "C D EF G A B";

    /// <summary>A note such as F#3 or Bb4 as its key: C4 is 60. Nothing when it is no note.</summary>
    public static int? KeyOf(string note) =>
        note.Length >= 2 && char.IsAsciiDigit(note[^1]) && StepOf(note[..^1]) is { } step ? 12 * (note[^1] - '0' + 1) + step : null;

    /// <summary>Semitones over C on which a key such as "F# minor" stands.</summary>
    public static int RootOf(string key) => ((StepOf(key.Split(' ')[0]) ?? 0) + 12) % 12;

    private static int? StepOf(string letter)
    {
        int step = letter[0] == ' ' ? -1 : Letters.IndexOf(letter[0]);
        int? sign = letter[1..] switch { "" => 0, "#" => 1, "b" => -1, _ => null };
        return step < 0 ? null : step + sign;
    }
}
