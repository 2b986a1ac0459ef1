using static Vorax.Content.Arenas.DesertColors;
using static Vorax.Content.Arenas.DesertLayout;

namespace Vorax.Content.Arenas;

/// <summary>Arches of red stone around a machine that sinks into the sand. One flies through it in long, wide sweeps.</summary>
public static class Desert
{
    public static readonly Arena Arena = new()
    {
        Name = "Desert",
        Build = static () => Build(isOpen: false),
        BuildOpen = static () => Build(isOpen: true),
        Start = Lookout + new Vector3(0, Landing.Height, 0),
        Respawns = [new(0, 170, -200), new(-150, 180, -50), new(150, 180, -50)],
        SpawnBounds = new Bounds(new Vector3(0, 155, 0), new Vector3(200, 100, 200)),
        Walls = Bounds.FromMinMax(new Vector3(-325, -40, -325), new Vector3(325, 340, 325)),
        FallHeight = 5,
        FallSound = FallingThreshold.FallSoundEvents.Player_UI_Desert_Fall_Sand,
        Fall = static match => Falls.IntoGround(match, DesertHorizon.HeightOfSand),
        Vantage = new Vantage(new Vector3(16, 52, -280), new Vector3(20, 118, 40)),
        Views =
        [
            ("high", new Vantage(new(-170, 236, -150), new(50, 70, 70))),
            ("low", new Vantage(new(36, 14, -120), new(-20, 60, 60))),
            ("back", new Vantage(new(22, 150, 300), new(-20, 80, -60))),
            ("side", new Vantage(new(-300, 96, -60), new(60, 100, 60))),
            ("ribs", new Vantage(new(-234, 66, -150), new(-231, 72, 40))),
            ("above", new Vantage(new(0, 800, -420), new(0, 0, -10))),
        ],
    };

    private static readonly Vector3 TowardsSun = Vector3.Normalize(new Vector3(0.1f, 0.24f, 1));

    /// <summary>Degrees about the upright axis in which the colossus looks.</summary>
    private const float Gaze = -46;

    /// <summary>Of its neck, on which the head sits.</summary>
    private const float ShoulderHeight = 54;

    private static IEnumerable<float> Build(bool isOpen)
    {
        BuildAir();
        yield return 0.05f;
        foreach (float share in DesertHorizon.Build())
            yield return 0.05f + 0.4f * share;
        for (int i = 0; i < Arches.Length; i++)
        {
            var (foot, turn, half, crown) = Arches[i];
            DesertForms.Arch(half, crown, seed: i + 1).Build(foot, turn);
            yield return 0.45f + 0.35f * i / Arches.Length;
        }
        var lookout = DesertForms.Lookout();
        lookout.Build(Lookout);
        Landing.BuildEach(lookout, BeforeTheNeedles, BehindGreatGate);
        Landing.BuildEach(DesertForms.Board(), OnEastGate, InTheNave, OnTheWheel);
        DesertForms.Hangers().Build();
        DesertForms.Wheel().Build(Wheel, 24);
        DesertForms.Digger(Wheel + new Vector3(0, 8, 0) - Digger).Build(Digger);
        DesertForms.Ribs().Build(Ribs, 3);
        // Before its god it has bowed to the eye, which also leaves him the middle.
        if (!isOpen)
            DesertForms.Shoulders().Build(Colossus, Gaze);
        DesertForms.Head().Build(Colossus + new Vector3(0, isOpen ? 0 : ShoulderHeight, 0), Gaze);
        DesertForms.Hand().Build(Hand, 14);
        DustDevils.Build();
        DesertLife.Build();
        yield return 0.9f;
        HookPointTemplate.Hang(LowLine, GateLine, HighLine, BraveLine, HomeLine);
        yield return 1;
    }

    private static void BuildAir()
    {
        Air.Build(
            TowardsSun,
            Bone.Lit(1.9f),
            static sky =>
            {
                sky.skyTop = Azure;
                sky.skyHorizon = Color.Lerp(Sand, Bone, 0.62f);
                sky.skyBottom = Sand;
                sky.ambientTop = Color.Lerp(Azure, Bone, 0.35f).Lit(0.9f);
                sky.ambientBottom = Color.Lerp(Clay, Sand, 0.5f).Lit(0.55f);
                sky.rim = Bone.Lit(0.25f);
                sky.sunSize = 9;
            },
            new HeightFog.FogSettings
            {
                linearFogStart = 200,
                linearFogEnd = 3000,
                linearDefaultColor = Color.Lerp(Sand, Bone, 0.5f).Lit(0.92f),
                heightFactor1 = 0.0022f,
                heightFactor2 = 0.022f,
                heightDefaultColor = Color.Lerp(Sand, Bone, 0.25f).Lit(0.9f),
                lightColor = Color.Lerp(Sand, Bone, 0.4f).Lit(0.75f),
                lightExponent = 8,
            });
        Clouds.Build(Color.Lerp(Azure, Bone, 0.4f), Bone);
    }
}
