using Vorax.Engine;

namespace Vorax.Content.Player;

internal static class PlayerMaterials
{
    public static readonly Material Solid = new(Shaders.Lit, "Player");

    private static readonly Shader SkinShader = new("Skin")
    {
        Textures = [Shaders.BaseMap],
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                s.color = texture(_BaseMap, vec2(0.5)).rgb;
            }
            """,
    };

    /// <summary>Fingers. The player of each world chooses the tone.</summary>
    public static Material Skin => World.Current.Shared<Hands>().Skin;

    /// <summary>Parts that shine by themselves.</summary>
    public static readonly Material Glow = new Material(Shaders.Unlit, "Player glow").With(Shaders.BaseColor, PlayerColors.Light.Lit(2.5f));

    /// <summary>Parts of a weapon that was picked up.</summary>
    public static readonly Material Hot = new Material(Shaders.Unlit, "Player heat").With(Shaders.BaseColor, PlayerColors.Heat.Lit(2.5f));

    private sealed class Hands
    {
        public readonly Material Skin = new(SkinShader);
    }
}
