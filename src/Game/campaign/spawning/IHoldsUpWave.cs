namespace Vorax.Campaign;

public enum WaveHold
{
    /// <summary>The wave may end without it.</summary>
    None,

    /// <summary>It is in the way, but nobody can do anything about it: the wave waits for a while only.</summary>
    Remains,

    /// <summary>Something is left to do, and the wave waits as long as that takes.</summary>
    InPlay,
}

/// <summary>
/// Whatever a wave brings in and is asked whether the wave is over: an enemy or a boss to kill, tokens to collect, beams that
/// sweep the arena. It stands on the object that the wave spawns. Things without it are <see cref="WaveHold.Remains"/>.
/// </summary>
public interface IHoldsUpWave
{
    WaveHold waveHold { get; }
}
