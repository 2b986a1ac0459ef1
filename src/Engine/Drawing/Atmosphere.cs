namespace Vorax.Engine;

/// <summary>
/// Sky, fog and the light that comes from everywhere, as the shaders read them. The same values can be set by name
/// among <see cref="Drawing.Globals"/>.
/// </summary>
public sealed class Atmosphere
{
    private const float NoSun = 2;

    private static readonly ValueName SkyTopName = "_SkyTop";
    private static readonly ValueName SkyHorizonName = "_SkyHorizon";
    private static readonly ValueName SkyBottomName = "_SkyBottom";
    private static readonly ValueName SunSizeName = "_SunSize";
    private static readonly ValueName StarsName = "_StarAmount";
    private static readonly ValueName AmbientTopName = "_AmbientTop";
    private static readonly ValueName AmbientBottomName = "_AmbientBottom";
    private static readonly ValueName RimName = "_RimColor";
    private static readonly ValueName LinearStartName = "_FogLinearStart";
    private static readonly ValueName LinearEndName = "_FogLinearEnd";
    private static readonly ValueName LinearColorName = "_FogLinearDefaultColor";
    private static readonly ValueName HeightDensityName = "_FogHeightFactor1";
    private static readonly ValueName HeightFalloffName = "_FogHeightFactor2";
    private static readonly ValueName HeightColorName = "_FogHeightDefaultColor";
    private static readonly ValueName FogLightName = "_FogLightColor";
    private static readonly ValueName FogLightExponentName = "_FogLightExponent";

    private readonly ValueBlock globals;

    public Atmosphere(ValueBlock globals)
    {
        this.globals = globals;
        SunSize = 0;
        FogStart = 150;
        FogEnd = 2500;
        GroundFogDensity = 0.002f;
        GroundFogFalloff = 0.03f;
        FogLightExponent = 24;
        Use(Palette.Dusk);
    }

    /// <summary>Sets every colour here. The sun itself is a <see cref="Light"/>: give it the palette's colour, too.</summary>
    public void Use(Palette palette)
    {
        SkyTop = palette.Zenith;
        SkyHorizon = FogColor = palette.Horizon;
        SkyBottom = GroundFogColor = palette.Depth;
        AmbientTop = palette.Shade * 0.55f;
        AmbientBottom = palette.Depth * 0.4f;
        Rim = palette.Horizon * 0.5f;
        FogLight = palette.Sun * palette.Horizon * 0.8f;
    }

    public Color SkyTop { get => globals.Color(SkyTopName); set => globals.Set(SkyTopName, value); }

    public Color SkyHorizon { get => globals.Color(SkyHorizonName); set => globals.Set(SkyHorizonName, value); }

    public Color SkyBottom { get => globals.Color(SkyBottomName); set => globals.Set(SkyBottomName, value); }

    /// <summary>Degrees across; the true one has half a degree, 0 shows none.</summary>
    public float SunSize
    {
        get => globals.Number(SunSizeName) is var cosine && cosine > 1 ? 0 : MathF.Acos(cosine) * Maths.RadiansToDegrees * 2;
        set => globals.Set(SunSizeName, value > 0 ? MathF.Cos(value * Maths.DegreesToRadians / 2) : NoSun);
    }

    /// <summary>Brightness of the stars; 0 shows none.</summary>
    public float Stars { get => globals.Number(StarsName); set => globals.Set(StarsName, value); }

    /// <summary>Light on what faces up.</summary>
    public Color AmbientTop { get => globals.Color(AmbientTopName); set => globals.Set(AmbientTopName, value); }

    /// <summary>Light on what faces down.</summary>
    public Color AmbientBottom { get => globals.Color(AmbientBottomName); set => globals.Set(AmbientBottomName, value); }

    /// <summary>Light along the edges of objects, which sets them off from a dark background.</summary>
    public Color Rim { get => globals.Color(RimName); set => globals.Set(RimName, value); }

    /// <summary>Metres at which the fog of the distance begins.</summary>
    public float FogStart { get => globals.Number(LinearStartName); set => globals.Set(LinearStartName, value); }

    /// <summary>Metres at which nothing but fog is left.</summary>
    public float FogEnd { get => globals.Number(LinearEndName); set => globals.Set(LinearEndName, value); }

    public Color FogColor { get => globals.Color(LinearColorName); set => globals.Set(LinearColorName, value); }

    /// <summary>How much the ground fog covers in a metre at height 0.</summary>
    public float GroundFogDensity { get => globals.Number(HeightDensityName); set => globals.Set(HeightDensityName, value); }

    /// <summary>How fast it thins with height: 0.01 leaves a third 100 metres up.</summary>
    public float GroundFogFalloff { get => globals.Number(HeightFalloffName); set => globals.Set(HeightFalloffName, value); }

    public Color GroundFogColor { get => globals.Color(HeightColorName); set => globals.Set(HeightColorName, value); }

    /// <summary>The fog's colour towards the sun, added to its own.</summary>
    public Color FogLight { get => globals.Color(FogLightName); set => globals.Set(FogLightName, value); }

    /// <summary>How closely that light keeps to the sun.</summary>
    public float FogLightExponent { get => globals.Number(FogLightExponentName); set => globals.Set(FogLightExponentName, value); }
}
