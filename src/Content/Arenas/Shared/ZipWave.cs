/*
 * Hangs a hidden child object with a ring mesh on a hook point and hands the point what it needs
 * to play the wave: the object, its renderer and a curve of sizes. The static mesh and material
 * serve each hook point passed to AddTo. The shader dims the additive light as _Progress rises,
 * until at 1 it adds nothing.
 */
namespace Vorax.Content.Arenas;

/// <summary>A ring of light that opens about a hook point towards whoever zips there.</summary>
internal static class ZipWave
{
    private const float Radius = 11;

    private static readonly Shader Fading = new("Zip wave")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One), ("_Progress", 0f)],
        HasFog = false,
        Blend = Blend.Additive,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                s.emission = _BaseColor.rgb * (1.0 - _Progress.x);
            }
            """,
    };

    private static readonly Material Gold = new Material(Fading).With(Shaders.BaseColor, HookColors.Zip.Lit(4));

    private static readonly Mesh Ring = new MeshBuilder()
        .Torus(Vector3.Zero, Vector3.UnitZ, 1, 0.03f, 48, 4)
        .Torus(new(0, 0, 0.12f), Vector3.UnitZ, 0.72f, 0.016f, 40, 4)
        .Build("Zip wave");

    public static void AddTo(HookPoint point)
    {
        var wave = new GameObject("Zip wave", point.Object);
        wave.SetActive(false);
        point.zipShockwaveParent = wave;
        point.zipShockwaveRenderer = wave.Add<MeshRenderer>().Show(Ring, Gold);
        // The larger ring has radius 1, so a scale from this curve is its radius: 0.5 at time 0,
        // 7.7 at 0.25, 11 at 1.
        point.zipEffectShockwaveScaleCurve = Curve.Through((0, 0.5f), (0.25f, Radius * 0.7f), (1, Radius));
    }
}
