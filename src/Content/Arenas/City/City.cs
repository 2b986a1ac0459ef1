using static Vorax.Content.Arenas.CityColors;
using static Vorax.Content.Arenas.CityLayout;

namespace Vorax.Content.Arenas;

/// <summary>Blue towers under a large moon, over streets that burn like embers.</summary>
public static class City
{
    public static readonly Arena Arena = new()
    {
        Name = "City",
        Build = static () => Build(isOpen: false),
        BuildOpen = static () => Build(isOpen: true),
        Start = Balcony + new Vector3(0, 122, 4),
        Respawns = [new(0, 190, -190), new(-135, 200, 0), new(135, 200, 0)],
        SpawnBounds = new Bounds(new Vector3(0, 175, 0), new Vector3(200, 100, 200)),
        Walls = Bounds.FromMinMax(new Vector3(-325, -40, -330), new Vector3(325, 350, 325)),
        FallHeight = CityMist.Height - 2,
        FallSound = FallingThreshold.FallSoundEvents.Player_UI_Play_Fall_Into_Sky,
        Fall = static match => Falls.IntoClouds(match, Ink, Color.Lerp(Cobalt, Lilac, 0.45f), Ember),
        Vantage = new Vantage(new Vector3(-30, 72, -205), new Vector3(8, 142, 60)),
        Views =
        [
            ("high", new Vantage(new(-150, 262, -170), new(40, 120, 90))),
            ("low", new Vantage(new(-10, 10, -170), new(6, 70, 40))),
            ("back", new Vantage(new(30, 150, 240), new(-20, 110, -60))),
            ("side", new Vantage(new(-300, 120, -105), new(60, 110, 0))),
            ("canyon", new Vantage(new(137, 66, -250), new(132, 80, 0))),
            ("above", new Vantage(new(0, 800, -420), new(0, 0, -10))),
        ],
    };

    /// <summary>From the middle to the side of what a boss needs for himself, and the height of the roofs below it.</summary>
    private const float OpenReach = 160;
    private const float LowRoofs = 70;

    private static readonly Vector3 TowardsMoon = Vector3.Normalize(new Vector3(0.1f, 0.33f, 1));

    private static IEnumerable<float> Build(bool isOpen)
    {
        BuildAir();
        foreach (float share in CityHorizon.Build())
            yield return 0.2f * share;
        yield return 0.2f;
        int seed = 10;
        foreach (float x in Columns)
        {
            foreach (float z in Rows)
            {
                seed++;
                if (IsLandmark(x, z))
                    continue;
                var chance = new Rng(seed);
                // The further from the avenue, the higher.
                float height = chance.Range(105f, 165f) + MathF.Abs(x) * 0.22f;
                if (isOpen && Math.Max(MathF.Abs(x), MathF.Abs(z)) < OpenReach)
                    height = LowRoofs;
                CityForms.Tower(seed, chance.Range(34f, 42f), chance.Range(32f, 40f), height).Build(new Vector3(x, 0, z));
            }
            yield return 0.3f + 0.5f * (x + 275) / 550;
        }
        (isOpen ? CityForms.Well() : CityForms.Needle()).Build(Needle);
        CityForms.Twins().Build(Twins);
        CityForms.Globe().Build(Globe);
        CityForms.Gate().Build(Gate);
        CityForms.Balcony().Build(Balcony);
        CityLife.Build();
        if (!isOpen)
        {
            CityLife.BuildHalo();
            Landing.BuildEach(CityForms.Springboard(), UnderHalo, OnGate, AtGlobe);
        }
        CityMist.Build();
        yield return 0.9f;
        HookPointTemplate.Hang(LowLine, HighLine, BraveLine, FirstLine, HomeLine);
        yield return 1;
    }

    private static bool IsLandmark(float x, float z) => z == Needle.Z && MathF.Abs(x) < 200;

    private static void BuildAir()
    {
        Air.Build(
            TowardsMoon,
            Window.Lit(1.9f),
            static sky =>
            {
                sky.skyTop = Ink;
                sky.skyHorizon = Color.Lerp(Cobalt, Lilac, 0.12f);
                sky.skyBottom = Cobalt;
                sky.ambientTop = Cobalt.Lit(0.85f);
                sky.ambientBottom = Color.Lerp(Cobalt, Ember, 0.5f).Lit(0.5f);
                sky.rim = Lilac.Lit(0.4f);
                sky.sunSize = 10;
                sky.stars = 1.2f;
            },
            new HeightFog.FogSettings
            {
                linearFogStart = 150,
                linearFogEnd = 1700,
                linearDefaultColor = Color.Lerp(Cobalt, Lilac, 0.08f).Lit(0.85f),
                heightFactor1 = 0.012f,
                heightFactor2 = 0.045f,
                heightDefaultColor = Color.Lerp(Cobalt, Lilac, 0.3f).Lit(0.9f),
                lightColor = Ember.Lit(0.85f),
                lightExponent = 7,
            });
        Clouds.Build(Color.Lerp(Ink, Cobalt, 0.3f), Color.Lerp(Cobalt, Lilac, 0.35f));
    }
}
