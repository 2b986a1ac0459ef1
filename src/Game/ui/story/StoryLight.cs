namespace Vorax.UI;

/// <summary>Lets a light flicker like a flame.</summary>
public sealed class StoryLight : Component
{
    /// <summary>The one on the same object unless another is given. Its colour when this begins is that of intensity 1.</summary>
    public Light? light;
    public float minIntensity = 1;
    public float maxIntensity = 2;
    public float rate = 1;

    private Color color;

    protected override void OnCreate()
    {
        light ??= Get<Light>();
        color = light?.Color ?? default;
    }

    protected override void OnFrame()
    {
        if (light.OrNone() is { } lit)
            lit.Color = color.Lit(Maths.Lerp(minIntensity, maxIntensity, Noise.Perlin(Clock.TimeSinceSceneLoad * rate, 0)));
    }
}
