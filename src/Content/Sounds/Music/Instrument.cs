using Vorax.Engine.Synthesis;

namespace Vorax.Content.Sounds.Music;

/// <summary>
/// Plays one note on an empty track. The side, 0 or 1, lets each ear hear it a little differently.
/// </summary>
internal delegate void PlayNote(Track track, float pitch, float seconds, int side);

/// <summary>An instrument with its place in the room.</summary>
/// <param name="Level">Brings it beside the others, so that the same volume in a score sounds equally strong.</param>
internal sealed record Instrument(string Name, PlayNote Play, float Level)
{
    /// <summary>Seconds that a note rings on after its end.</summary>
    public float Tail { get; init; } = 0.1f;

    /// <summary>Once struck it rings as long as it rings, whatever the length of the note.</summary>
    public bool IsStruck { get; init; }

    public bool IsDrum { get; init; }

    /// <summary>The two ears hear it differently.</summary>
    public bool IsWide { get; init; }

    /// <summary>-1 is left, 1 is right.</summary>
    public float Pan { get; init; }

    /// <summary>How far its low notes stand to the left of the high ones.</summary>
    public float Breadth { get; init; }

    /// <summary>How much of it the room gives back.</summary>
    public float Room { get; init; } = 0.25f;

    /// <summary>How strong a note comes back from the other side, three sixteenths later.</summary>
    public float Echo { get; init; }

    /// <summary>Seconds that it may be late: people are no clocks.</summary>
    public float Looseness { get; init; }

    /// <summary>Notes that it has: 60 is the middle C.</summary>
    public Func<int, bool> Reaches { get; init; } = static _ => true;

    public float SecondsOf(float note) => IsStruck ? Tail : note + Tail;

    public static float PitchOf(int key) => 440 * MathF.Pow(2, (key - 69) / 12f);
}
