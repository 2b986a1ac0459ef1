namespace Vorax.UI;

/// <summary>An enemy that flies at the player and is worth a warning.</summary>
public interface IDisplayedMissile
{
    bool displayedInHud { get; }

    Vector3 Position { get; }

    Vector3 velocity { get; }

    /// <summary>Seconds that it will still fly.</summary>
    float remainingLifespan { get; }

    /// <summary>Metres within which it hurts.</summary>
    float explosionRange { get; }
}
