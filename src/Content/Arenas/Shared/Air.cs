namespace Vorax.Content.Arenas;

/// <summary>The light of a place: sun or moon, the sky about it, fog below.</summary>
internal static class Air
{
    private const float VignetteLight = 0.08f;

    /// <param name="towardsSun">Or towards the moon.</param>
    /// <param name="sunlight">Above 1 it blooms.</param>
    /// <param name="paint">Gives the sky its colours.</param>
    /// <param name="fog">Also whatever is far away takes its colours.</param>
    public static void Build(Vector3 towardsSun, Color sunlight, Action<SceneAir> paint, HeightFog.FogSettings fog)
    {
        var sun = new GameObject("Sun") { Rotation = Maths.LookRotation(-towardsSun) };
        sun.Add<Light>().Color = sunlight;
        sun.Enter();

        var air = new GameObject("Air");
        var sky = air.Add<SceneAir>();
        sky.sky = new Material(Shaders.Sky);
        paint(sky);
        air.Add<HeightFog>().sceneFogSettings = fog;
        // Who wants a narrower view at speed looks out of the shade of this place, not out of a black hole.
        air.Add<VignetteColorSetting>().vignetteColor = sky.skyBottom.Lit(VignetteLight);
        air.Enter();
    }
}
