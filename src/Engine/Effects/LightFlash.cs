namespace Vorax.Engine;

/// <summary>Lets the light of its object flare up and die away whenever the object comes to life.</summary>
public sealed class LightFlash : Component
{
    /// <summary>Of its light, where flashes are softened.</summary>
    private const float SoftShare = 0.15f;

    private float age;

    public Color Color { get; set; } = Color.White;

    public float Seconds { get; set; } = 0.4f;

    protected override void OnEnable()
    {
        age = 0;
        Shine();
    }

    protected override void OnFrame()
    {
        age += Clock.DeltaTime;
        Shine();
    }

    private void Shine()
    {
        if (Get<Light>() is not { } light)
            return;
        float left = Math.Max(0, 1 - age / Seconds);
        light.Color = Color * (left * left * (World.Drawing.Screen.SoftensFlashes ? SoftShare : 1));
        light.Enabled = left > 0;
    }
}
