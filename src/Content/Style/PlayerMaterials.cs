namespace Vorax.Content.Style;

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

    /// <summary>What charges or burns on a gun.</summary>
    public static readonly Material Hot = Shining(PlayerColors.Heat);

    /// <summary>For parts that shine by themselves.</summary>
    public static Material Shining(Color color) => new Material(Shaders.Unlit, "Player light").With(Shaders.BaseColor, color.Lit(2.5f));

    private sealed class Hands
    {
        public readonly Material Skin = new(SkinShader);
    }
}
