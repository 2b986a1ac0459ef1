/*
 * Supplies the burst that marks a player's end and the shell of light around his body.
 * PlayerObjects hands both to the RemotePlayer when it builds an avatar; the burst removes itself
 * after 1.5 seconds.
 */
namespace Vorax.Content.Online;

/// <summary>How others see a player fall and come back.</summary>
internal static class PlayerLife
{
    private const float ShellRadius = 1.7f;

    private static readonly Mesh Ball = new MeshBuilder().Sphere(Vector3.Zero, ShellRadius, 2).Build("Shell of light");

    /// <summary>
    /// Brightest where the surface is seen edge-on: a dot of 1 gives no light, 0.5 gives an eighth,
    /// 0 gives all.
    /// </summary>
    private const string Rim = """
        void surface(in Point p, inout Surface s)
        {
            float rim = 1.0 - abs(dot(p.normal, p.view));
            s.emission = _BaseColor.rgb * rim * rim * rim;
        }
        """;

    private static readonly Material ShellMaterial = new Material(new Shader("Shell of light")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One)],
        Blend = Blend.Additive,
        Surface = Rim,
    }).With(Shaders.BaseColor, PlayerColors.Light.Lit(2));

    public static readonly Template Burst = new("Player's end", static burst =>
    {
        EffectLibrary.Shockwave(burst, PlayerColors.Heat.Lit(1.5f), 9, 0.45f);
        EffectLibrary.Sparks(burst, PlayerColors.Heat, 60, 45);
        burst.Add<DespawnAfterDelay>().delay = 1.5f;
    });

    public static GameObject AddShell(GameObject body)
    {
        // Gets its layer here, because it hangs on the body and not below the look, whose layer
        // FlyerTemplate sets.
        var shell = new GameObject("Shell", body) { Layer = Layers.RemotePlayer };
        shell.Add<MeshRenderer>().Show(Ball, ShellMaterial);
        shell.SetActive(false);
        return shell;
    }
}
