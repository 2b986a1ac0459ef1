namespace Vorax.Content.Arenas;

/// <summary>
/// Another time of day than the place's own, or other weather: it colours light and air of a place, so that each level there has a look of
/// its own. One stands in the <c>arenaPrefab</c> of a level.
/// </summary>
internal static class Hour
{
    private const float BrightestGlow = 1.5f;

    /// <param name="name">Of the template.</param>
    /// <param name="sun">What becomes of each part of the sun's light.</param>
    /// <param name="air">What becomes of each part of sky, clouds and fog.</param>
    /// <param name="stars">How many are seen, 0 to 1.</param>
    /// <param name="sight">Share of the usual distance at which everything is lost in fog.</param>
    /// <param name="sunSize">Degrees that the sun is across; none: as the place has it.</param>
    /// <param name="dangerShade">How dark it is behind distant enemies, as <see cref="SceneAir.dangerShade"/> tells; none: as the place has it.</param>
    public static Template Of(
        string name, Vector3 sun, Vector3 air, float stars = 0, float sight = 1, float? sunSize = null, float? dangerShade = null) => new(name, root =>
    {
        var change = root.Add<ChangeOfHour>();
        change.Sun = new Color(sun.X, sun.Y, sun.Z);
        change.Air = new Color(air.X, air.Y, air.Z);
        change.Stars = stars;
        change.Sight = sight;
        change.SunSize = sunSize;
        change.DangerShade = dangerShade;
    });

    private sealed class ChangeOfHour : Component
    {
        public Color Sun;
        public Color Air;
        public float Stars;
        public float Sight;
        public float? SunSize;
        public float? DangerShade;

        /// <summary>Brighter air does not light up the haze before the sun as much: it would cover a third of the sky in one flat red.</summary>
        private Color Glow => new(MathF.Min(Air.R, BrightestGlow), MathF.Min(Air.G, BrightestGlow), MathF.Min(Air.B, BrightestGlow));

        protected override void OnStart()
        {
            foreach (var light in World.Drawing.Lights)
            {
                if (light.Kind == LightKind.Sun)
                    light.Color *= Sun;
            }
            var now = World.Drawing.Atmosphere;
            now.SkyTop *= Air;
            now.SkyHorizon *= Air;
            now.SkyBottom *= Air;
            now.AmbientTop *= Air;
            now.AmbientBottom *= Air;
            now.Rim *= Air;
            now.Stars = Math.Max(now.Stars, Stars);
            now.SunSize = SunSize ?? now.SunSize;
            if (DangerShade is { } shade)
                World.Drawing.Globals.Set(SceneAir.DangerShade, shade);
            HazeShader.Colour(World, Air);
            if (World.FindAny<HeightFog>() is { } fog)
                ColourFog(fog);
        }

        // As the scene's own: whoever shows another fog for a while finds this one again.
        private void ColourFog(HeightFog fog)
        {
            var settings = fog.sceneFogSettings;
            fog.sceneFogSettings = settings with
            {
                linearFogStart = settings.linearFogStart * Sight,
                linearFogEnd = settings.linearFogEnd * Sight,
                linearDefaultColor = settings.linearDefaultColor * Air,
                heightDefaultColor = settings.heightDefaultColor * Air,
                lightColor = settings.lightColor * Sun * Glow,
            };
            fog.ResetShaderGlobals();
        }
    }
}
