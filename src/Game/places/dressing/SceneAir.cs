namespace Vorax.Places;

/// <summary>
/// Sky and light of a scene. They are set when the scene comes up: while it is being built, the old one is still seen.
/// </summary>
public sealed class SceneAir : Component
{
    public static readonly ValueName DangerShade = "_DangerShade";

    public Material? sky;
    public Color skyTop;
    public Color skyHorizon;
    public Color skyBottom;
    public Color ambientTop;
    public Color ambientBottom;
    public Color rim;
    public float sunSize;
    public float stars;

    /// <summary>How dark it is right behind distant enemies, 0 to 1: before glowing ground they could not be seen otherwise.</summary>
    public float dangerShade;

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
        World.Drawing.Globals.Set(DangerShade, dangerShade);
    }
}
