namespace Vorax.Content.Bosses;

/// <summary>Flesh that glows cold: it must be found before a lake of fire.</summary>
internal static class MawColors
{
    /// <summary>Veins, eyes, beams.</summary>
    public static readonly Color Flesh = EnemyPalette.Rose;

    /// <summary>Its breath: flames and the way in.</summary>
    public static readonly Color Breath = EnemyPalette.Violet;

    /// <summary>Where it can be hurt.</summary>
    public static readonly Color Weak = EnemyPalette.Electric;
}
