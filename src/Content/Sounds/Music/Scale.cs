namespace Vorax.Content.Sounds.Music;

/// <summary>Notes and keys by name.</summary>
internal static class Scale
{
    private const string Letters = "C D EF G A B";

    /// <summary>Semitones over the root.</summary>
    private static readonly Dictionary<string, int[]> Modes = new()
    {
        ["major"] = [0, 2, 4, 5, 7, 9, 11],
        ["lydian"] = [0, 2, 4, 6, 7, 9, 11],
        ["mixolydian"] = [0, 2, 4, 5, 7, 9, 10],
        ["dorian"] = [0, 2, 3, 5, 7, 9, 10],
        ["minor"] = [0, 2, 3, 5, 7, 8, 10],
        ["harmonic"] = [0, 2, 3, 5, 7, 8, 11],
        ["phrygian"] = [0, 1, 3, 5, 7, 8, 10],
        ["dominant"] = [0, 1, 4, 5, 7, 8, 10],
        ["locrian"] = [0, 1, 3, 5, 6, 8, 10],
        ["octatonic"] = [0, 1, 3, 4, 6, 7, 9, 10],
    };

    /// <summary>A C D E G: what sounds of the game are made of, see <see cref="Notes"/>.</summary>
    private static readonly int[] SoundNotes = [9, 0, 2, 4, 7];

    /// <summary>Further than so many semitones they would no longer be themselves.</summary>
    private const int MostShift = 3;

    /// <summary>Semitones by which sounds are moved to sing in a key: as few as bring most of their notes into it.</summary>
    public static int ShiftOfSounds(string key) => Enumerable.Range(-MostShift, 2 * MostShift + 1)
        .OrderByDescending(shift => SoundNotes.Count(note => Has(key, note + shift)))
        .ThenBy(Math.Abs)
        .First();

    public static bool IsKey(string name) =>
        name.Split(' ') is [var root, var mode] && StepOf(root) is not null && Modes.ContainsKey(mode);

    /// <summary>Whether a note belongs to a key such as "F# minor".</summary>
    public static bool Has(string key, int note) =>
        Modes[key.Split(' ')[1]].Contains((note - RootOf(key) + 24) % 12);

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
