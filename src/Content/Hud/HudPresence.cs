namespace Vorax.Content.Hud;

/// <summary>How strongly the parts of the HUD show, as its animations have it.</summary>
internal sealed class HudPresence
{
    /// <summary>Everything that tells of the player and the match.</summary>
    public float Figures;

    /// <summary>The line in the middle.</summary>
    public float Overlay;

    /// <summary>What stands there.</summary>
    public ChangingText News { get; } = new();

    /// <summary>1 when slow motion is refilled, then fading.</summary>
    public float SlowMotionGlow;

    /// <summary>1 when a zip has come back, then fading.</summary>
    public float ZipGlow;

    /// <summary>1 in the last seconds, then fading.</summary>
    public float TimePulse;

    /// <summary>Whether the time runs out.</summary>
    public float TimeDanger;
    public bool HasSlowMotion = true;
    public bool HasZips = true;
}
