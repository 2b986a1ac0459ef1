using static Vorax.Content.Arenas.IceColors;

namespace Vorax.Content.Arenas;

/// <summary>Ice in the hollow of the bowl, clear enough to see how deep it goes, and cracked from shore to shore.</summary>
internal static class FrozenLake
{
    public const float Level = 3.1f;

    private const float Radius = 250;

    private static readonly ValueName Cracks = "_Cracks";
    private static readonly ValueName WebMap = "_WebMap";

    private static readonly Shader Shader = new("Frozen lake")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One), new ShaderValue(Cracks, Vector4.One)],
        Textures = [WebMap],
        CastsShadow = false,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                vec2 at = p.position.xz;
                vec2 wide = texture(_WebMap, at / 330.0).rg;
                // The same cracks once more, deeper: they move against the upper ones as the eye does.
                vec2 below = at - p.view.xz / max(p.view.y, 0.15) * 3.0;
                float upper = smoothstep(0.93, 0.985, texture(_WebMap, at / 120.0 + wide * 0.2).r);
                float lower = smoothstep(0.86, 0.98, texture(_WebMap, below / 120.0 + wide * 0.2).r);
                float grazing = 1.0 - max(p.view.y, 0.0);
                grazing *= grazing;
                vec3 mirrored = reflect(-p.view, vec3(0.0, 1.0, 0.0));
                s.color = _BaseColor.rgb * (0.35 + 0.5 * wide.g) + _Cracks.rgb * (upper * 0.8);
                s.emission = sky(mirrored) * (0.08 + 0.6 * grazing * grazing) + _Cracks.rgb * (lower * 0.22);
            }
            """,
    };

    public static void Build()
    {
        var ice = new MeshBuilder().Face([.. Compass.Round(40, static (_, degrees) => Compass.At(degrees, Radius))]).Build("Frozen lake");
        Scenery.ShowFar("Frozen lake", ice, new Material(Shader)
            .With(Shaders.BaseColor, Color.Lerp(Deep, Glacier, 0.5f))
            .With(Cracks, Snow)
            .With(WebMap, SeaTextures.Web), new Vector3(0, Level, 0));
    }
}
