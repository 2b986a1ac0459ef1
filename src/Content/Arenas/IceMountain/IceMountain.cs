using static Vorax.Content.Arenas.IceColors;
using static Vorax.Content.Arenas.IceLayout;

namespace Vorax.Content.Arenas;

/// <summary>Needles in the snow below a great mountain. One flies here in waves, low between the needles and high over their tips.</summary>
public static class IceMountain
{
    public static readonly Arena Arena = new()
    {
        Name = "Ice mountain",
        Build = Build,
        Start = Station + new Vector3(0, Landing.Height, 0),
        Respawns = [new(0, 175, -200), new(-140, 190, -60), new(140, 190, -60)],
        SpawnBounds = new Bounds(new Vector3(0, 160, 0), new Vector3(200, 100, 200)),
        Walls = Bounds.FromMinMax(new Vector3(-330, -40, -325), new Vector3(330, 345, 330)),
        FallHeight = 4,
        FallSound = FallingThreshold.FallSoundEvents.Player_UI_Desert_Fall_Sand,
        Fall = static match => Falls.IntoGround(match, IceHorizon.HeightOfSnow),
        Vantage = new Vantage(new Vector3(-60, 44, -260), new Vector3(24, 128, 60)),
        Views =
        [
            ("high", new Vantage(new(-160, 246, -160), new(50, 60, 80))),
            ("low", new Vantage(new(30, 12, -150), new(-10, 70, 60))),
            ("back", new Vantage(new(60, 130, 290), new(-20, 90, -60))),
            ("side", new Vantage(new(-300, 100, -60), new(60, 100, 40))),
            ("needles", new Vantage(new(236, 64, -196), new(196, 96, 60))),
            ("above", new Vantage(new(0, 800, -420), new(0, 0, -10))),
        ],
    };

    private const float CableColumn = 268;
    private const float CableHeight = 132;

    private static readonly float[] MastRows = [-230, -77, 77, 230];

    private static readonly Vector3 TowardsSun = Vector3.Normalize(new Vector3(0.75f, 0.34f, 0.55f));

    private static IEnumerable<float> Build()
    {
        BuildAir();
        yield return 0.05f;
        foreach (float share in IceHorizon.Build())
            yield return 0.05f + 0.4f * share;
        for (int i = 0; i < Needles.Length; i++)
        {
            IceForms.Needle(Needles[i].Height, seed: i + 1).Build(Needles[i].Foot);
            if (i % 4 == 3)
                yield return 0.45f + 0.35f * i / Needles.Length;
        }
        FrozenLake.Build();
        IceForms.Station().Build(Station);
        LampChain.Build(Station + IceForms.LampPost * new Vector3(-1, 1, 1), Station + IceForms.LampPost);
        BuildCableCars();
        Weather.Build("Ice dust", 260, Snow.Lit(1.2f), new Vector3(9, -3, 4), 0.35f, 0.12f, sway: 5);
        Snowfall.Build(Snow);
        yield return 0.9f;
        HookPointTemplate.Hang(OuterWaves, AxisWaves, InnerWaves, HomeLine);
        yield return 1;
    }

    private static void BuildCableCars()
    {
        const float Beyond = 900;
        var mast = IceForms.Mast(CableHeight);
        var cabin = IceForms.Cabin();
        var cables = new MeshBuilder().Paint(Gneiss);
        for (int side = -1; side <= 1; side += 2)
        {
            foreach (float z in MastRows)
                mast.Build(new Vector3(side * CableColumn, 0, z));
            for (int lane = -1; lane <= 1; lane += 2)
            {
                var from = new Vector3(side * CableColumn + lane * 8, CableHeight, -Beyond);
                var way = new Vector3(0, 0, 2 * Beyond);
                cables.Beam(from, from + way, 0.3f);
                Scenery.Show("Cabins", Swarm.Of(cabin, 16, 2 * Beyond, seed: side * 2 + lane + 5), new Material(SceneryShaders.Traffic)
                    .With(SceneryShaders.Drift, new Vector4(way * lane, 150)), lane > 0 ? from : from + way);
            }
        }
        Scenery.Show("Cables", cables.Build("Cables"), new Material(SceneryShaders.Still));
    }

    private static void BuildAir()
    {
        Air.Build(
            TowardsSun,
            Color.Lerp(Rose, Snow, 0.4f).Lit(1.15f),
            static sky =>
            {
                sky.skyTop = Color.Lerp(Deep, Glacier, 0.12f);
                sky.skyHorizon = Color.Lerp(Glacier, Snow, 0.55f).Lit(0.85f);
                sky.skyBottom = Color.Lerp(Glacier, Snow, 0.5f);
                sky.ambientTop = Color.Lerp(Glacier, Snow, 0.3f).Lit(0.55f);
                sky.ambientBottom = Color.Lerp(Deep, Glacier, 0.5f).Lit(0.7f);
                sky.rim = Snow.Lit(0.25f);
                sky.sunSize = 5;
            },
            new HeightFog.FogSettings
            {
                linearFogStart = 240,
                linearFogEnd = 3200,
                linearDefaultColor = Color.Lerp(Glacier, Snow, 0.5f).Lit(0.78f),
                heightFactor1 = 0.0028f,
                heightFactor2 = 0.03f,
                heightDefaultColor = Color.Lerp(Glacier, Snow, 0.5f).Lit(0.74f),
                lightColor = Rose.Lit(0.55f),
                lightExponent = 7,
            });
        Clouds.Build(Color.Lerp(Glacier, Snow, 0.3f), Color.Lerp(Rose, Snow, 0.45f));
    }
}
