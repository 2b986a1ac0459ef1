using static Vorax.Content.Arenas.ElectroColors;
using static Vorax.Content.Arenas.ElectroLayout;

namespace Vorax.Content.Arenas;

/// <summary>Coils and pylons in a storm, over a floor under current. One flies through it in short, quick leaps.</summary>
public static class Electro
{
    public static readonly Arena Arena = new()
    {
        Name = "Electro",
        Build = Build,
        Start = Substation + new Vector3(0, Landing.Height, 0),
        Respawns = [new(0, 175, -200), new(-140, 185, -60), new(140, 185, -60)],
        SpawnBounds = new Bounds(new Vector3(0, 150, 0), new Vector3(200, 100, 200)),
        Walls = Bounds.FromMinMax(new Vector3(-330, -40, -325), new Vector3(330, 340, 325)),
        FallHeight = 2,
        FallSound = FallingThreshold.FallSoundEvents.Player_UI_Electro_Arc_Floor_Fall,
        Vantage = new Vantage(new Vector3(40, 44, -270), new Vector3(-10, 116, 40)),
        Views =
        [
            ("high", new Vantage(new(-150, 236, -170), new(40, 50, 70))),
            ("low", new Vantage(new(30, 10, -150), new(-10, 56, 40))),
            ("back", new Vantage(new(40, 130, 290), new(-20, 90, -60))),
            ("side", new Vantage(new(-318, 78, -170), new(-90, 100, 120))),
            ("heart", new Vantage(new(-96, 66, -90), new(0, 30, 0))),
            ("above", new Vantage(new(0, 800, -420), new(0, 0, -10))),
        ],
    };

    private static readonly Vector3 TowardsSun = Vector3.Normalize(new Vector3(-0.35f, 0.5f, 1));

    private static IEnumerable<float> Build()
    {
        BuildAir();
        yield return 0.05f;
        foreach (float share in ElectroHorizon.Build())
            yield return 0.05f + 0.35f * share;
        var coil = ElectroForms.Coil();
        foreach (var place in Coils)
            coil.Build(place);
        yield return 0.55f;
        var pylon = ElectroForms.Pylon();
        var cables = new MeshBuilder();
        for (int row = 0; row < PylonRows.Length; row++)
        {
            var place = new Vector3(PylonColumn, 0, PylonRows[row]);
            pylon.Build(place);
            if (row == 0)
                continue;
            ElectroForms.AddCables(cables, place with { Z = PylonRows[row - 1] }, place);
            ElectroForms.AddCurrent(cables, place with { Z = PylonRows[row - 1] }, place);
        }
        Scenery.Show("Cables", cables.Build("Cables"), new Material(SceneryShaders.Still));
        ElectroForms.Pylon(GiantScale).Build(Giant, 90);
        foreach (var (foot, height) in Halls)
            ElectroForms.Hall(height).Build(foot, StreetTurn);
        ElectroForms.Span().Build(InStreet.Place, StreetTurn);
        Landing.BuildEach(ElectroForms.Board(), OnWires, OnCrown, InStreet, OnGiant);
        yield return 0.75f;
        ElectroForms.Heart().Build();
        ElectroForms.Substation().Build(Substation);
        ElectroLife.Build();
        yield return 0.9f;
        HookPointTemplate.Hang(AvenueLine, CoilLine, HighLine, CableLine, WestLine, RestLine);
        yield return 1;
    }

    private static void BuildAir()
    {
        Air.Build(
            TowardsSun,
            Color.Lerp(Storm, Volt, 0.3f).Lit(0.9f),
            static sky =>
            {
                sky.skyTop = Color.Lerp(Pitch, Slate, 0.35f);
                sky.skyHorizon = Color.Lerp(Slate, Storm, 0.6f).Lit(0.62f);
                sky.skyBottom = Slate;
                sky.ambientTop = Color.Lerp(Slate, Storm, 0.4f).Lit(0.9f);
                sky.ambientBottom = Volt.Lit(0.14f);
                sky.rim = Storm.Lit(0.5f);
            },
            new HeightFog.FogSettings
            {
                linearFogStart = 260,
                linearFogEnd = 3600,
                linearDefaultColor = Color.Lerp(Slate, Storm, 0.5f).Lit(0.7f),
                heightFactor1 = 0.0019f,
                heightFactor2 = 0.026f,
                heightDefaultColor = Color.Lerp(Slate, Storm, 0.45f).Lit(0.6f),
                lightColor = Color.Lerp(Storm, Volt, 0.5f).Lit(0.32f),
                lightExponent = 5,
            });
        Clouds.Build(Color.Lerp(Pitch, Slate, 0.6f), Color.Lerp(Slate, Storm, 0.5f));
    }
}
