namespace Vorax.Player;

public enum HookPointHighlightState
{
    None = 0,

    /// <summary>A gun would hook it.</summary>
    Targeted = 1,

    /// <summary>A zip could reach it.</summary>
    ZipInRange = 2,

    /// <summary>A zip would go there.</summary>
    ZipTargetted = 3,
}
