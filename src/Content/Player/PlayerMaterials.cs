using Vorax.Engine;

namespace Vorax.Content.Player;

internal static class PlayerMaterials
{
    public static readonly Material Solid = new(Shaders.Lit, "Player");

    /// <summary>Parts that shine by themselves.</summary>
    public static readonly Material Glow = new Material(Shaders.Unlit, "Player glow").With(Shaders.BaseColor, PlayerColors.Light.Lit(2.5f));
}
