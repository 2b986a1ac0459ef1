namespace Vorax;

/// <summary>
/// Sky and light of a scene. They are set when the scene comes up: while it is being built, the old one is still seen.
/// </summary>
public sealed class SceneAir : Component
{
    public Material? sky;
    public Color skyTop;
    public Color skyHorizon;
    public Color skyBottom;
    public Color ambientTop;
    public Color ambientBottom;
    public Color rim;
    public float sunSize;
    public float stars;

    protected override void OnCreate()
    {
        World.Drawing.Sky = sky;
        var air = World.Drawing.Atmosphere;
        air.SkyTop = skyTop;
        air.SkyHorizon = skyHorizon;
        air.SkyBottom = skyBottom;
        air.AmbientTop = ambientTop;
        air.AmbientBottom = ambientBottom;
        air.Rim = rim;
        air.SunSize = sunSize;
        air.Stars = stars;
    }
}
