namespace Vorax.Places;

/// <summary>Gives a scene its fog as it comes up. Whoever shows another fog for a while asks for the scene's own again.</summary>
public sealed partial class HeightFog : Component
{
    public FogSettings sceneFogSettings = new();

    protected override void OnCreate() => ResetShaderGlobals();

    public void ResetShaderGlobals() => SetShaderGlobals(sceneFogSettings);

    public void SetShaderGlobals(FogSettings fogSettings)
    {
        var air = World.Drawing.Atmosphere;
        air.FogStart = fogSettings.linearFogStart;
        air.FogEnd = fogSettings.linearFogEnd;
        air.FogColor = fogSettings.linearDefaultColor;
        air.GroundFogDensity = fogSettings.heightFactor1;
        air.GroundFogFalloff = fogSettings.heightFactor2;
        air.GroundFogColor = fogSettings.heightDefaultColor;
        air.FogLight = fogSettings.lightColor;
        air.FogLightExponent = fogSettings.lightExponent;
    }
}
