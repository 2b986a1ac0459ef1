namespace Vorax;

/// <summary>What the announcer must know about a running match. The match controller tells it.</summary>
public interface IAnnouncedMatch
{
    /// <summary>The match has begun and is not over.</summary>
    bool isActive { get; }

    bool isTutorial { get; }

    bool isSandbox { get; }

    /// <summary>Several players take part: more is worth announcing.</summary>
    bool isMultiplayer { get; }
}
