using static Vorax.Content.Arenas.VolcanoColors;
using static Vorax.Content.Arenas.VolcanoLayout;

namespace Vorax.Content.Arenas;

/// <summary>Broken basalt in a crater full of lava. One climbs through it in spirals, and dives.</summary>
public static class Volcano
{
    public static readonly Arena Arena = new()
    {
        Name = "Volcano",
        Build = static () => Build(isOpen: false),
        BuildOpen = BuildWithGullet,
        Start = Leap + new Vector3(0, Landing.Height, 0),
        Respawns = [new(0, 178, -200), new(-140, 190, -60), new(140, 190, -60)],
        SpawnBounds = new Bounds(new Vector3(0, 155, 0), new Vector3(200, 100, 200)),
        Walls = Bounds.FromMinMax(new Vector3(-330, -40, -325), new Vector3(330, 345, 330)),
        FallHeight = 2,
        FallSound = FallingThreshold.FallSoundEvents.Player_UI_Play_Lava_Fall,
        Vantage = new Vantage(new Vector3(-70, 56, -250), new Vector3(30, 112, 60)),
        Views =
        [
            ("high", new Vantage(new(-160, 240, -160), new(50, 50, 80))),
            ("low", new Vantage(new(30, 10, -150), new(-10, 70, 60))),
            ("back", new Vantage(new(0, 130, 290), new(-20, 80, -60))),
            ("side", new Vantage(new(-290, 110, -30), new(60, 80, 20))),
            ("falls", new Vantage(new(80, 70, -40), new(300, 90, 120))),
            ("above", new Vantage(new(0, 800, -420), new(0, 0, -10))),
        ],
    };

    private static readonly Vector3 TowardsFire = Vector3.Normalize(new Vector3(0.03f, 0.26f, 1));

    private static IEnumerable<float> Build(bool isOpen)
    {
        BuildAir();
        yield return 0.05f;
        foreach (float share in VolcanoHorizon.Build())
            yield return 0.05f + 0.3f * share;
        for (int i = 0; i < Clusters.Length; i++)
        {
            var (foot, height) = Clusters[i];
            VolcanoForms.Cluster(height, seed: i + 1).Build(foot, i * 23);
            yield return 0.35f + 0.4f * i / Clusters.Length;
        }
        foreach (var (foot, height) in Reefs)
            VolcanoForms.Reef(height, seed: (int)height).Build(foot);
        VolcanoForms.Organ().Build(Organ, OrganTurn);
        VolcanoForms.Mouth().Build(Mouth);
        VolcanoForms.LoneColumns().Build();
        // Where it stands, the maw comes up.
        if (!isOpen)
            VolcanoForms.Chimney().Build();
        VolcanoForms.Fallen(Compass.At(40, 236, 2), Compass.At(70, 250, 120), 9).Build();
        VolcanoForms.Fallen(Compass.At(102, 214, -4), Compass.At(82, 246, 104), 8).Build();
        VolcanoForms.Fallen(Compass.At(252, 222, -4), Compass.At(272, 248, 126), 9).Build();
        VolcanoForms.Fallen(Compass.At(318, 250, 96), Compass.At(296, 236, 12), 8).Build();
        VolcanoForms.Leap().Build(Leap);
        VolcanoLife.Build(isSunSeen: isOpen);
        yield return 0.9f;
        HookPointTemplate.Hang(FirstLine, StairLine, CrownLine, RimLine, BraveLine, LoneLine, OrganLine);
        yield return 1;
    }

    private static IEnumerable<float> BuildWithGullet()
    {
        const float ShareOfCrater = 0.95f;
        foreach (float share in Build(isOpen: true))
            yield return share * ShareOfCrater;
        Gullet.Build();
        yield return 1;
    }

    private static void BuildAir()
    {
        Air.Build(
            TowardsFire,
            Color.Lerp(Lava, Gold, 0.55f).Lit(1.1f),
            static sky =>
            {
                sky.skyTop = Color.Lerp(Soot, Basalt, 0.4f);
                sky.skyHorizon = Color.Lerp(Basalt, Ash, 0.55f).Lit(0.8f);
                sky.skyBottom = Color.Lerp(Basalt, Lava, 0.4f);
                sky.ambientTop = Color.Lerp(Basalt, Ash, 0.5f).Lit(0.8f);
                sky.ambientBottom = Lava.Lit(0.5f);
                sky.rim = Lava.Lit(0.25f);
                sky.dangerShade = 0.92f;
            },
            new HeightFog.FogSettings
            {
                linearFogStart = 220,
                linearFogEnd = 3400,
                linearDefaultColor = Color.Lerp(Basalt, Ash, 0.4f).Lit(0.7f),
                heightFactor1 = 0.0026f,
                heightFactor2 = 0.032f,
                heightDefaultColor = Color.Lerp(Basalt, Lava, 0.42f).Lit(0.7f),
                lightColor = Color.Lerp(Ash, Lava, 0.45f).Lit(0.36f),
                lightExponent = 10,
            });
        new GameObject("Flow of lava").Add<LavaManager>().Object.Enter();
        Clouds.Build(Color.Lerp(Soot, Basalt, 0.7f), Color.Lerp(Ash, Lava, 0.25f).Lit(0.8f));
    }
}
