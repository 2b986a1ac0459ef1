using static Vorax.Content.Arenas.DesertColors;
using static Vorax.Content.Arenas.Scenery;

namespace Vorax.Content.Arenas;

/// <summary>Dunes to the edge of the sky, with mesas and older wrecks in the haze.</summary>
internal static class DesertHorizon
{
    private const float Reach = 4000;

    private static readonly Lazy<Mesh> Dunes = new(static () => Terrain.Form("Dunes", Reach, Height, Paint));

    /// <summary>Degrees between which the city of glass stands, and nothing else.</summary>
    private const float CityFrom = 195;
    private const float CityTo = 245;

    /// <summary>In parts, so that the loading picture keeps moving.</summary>
    public static IEnumerable<float> Build()
    {
        var dunes = Dunes.Value;
        yield return 0.3f;
        ShowAround("Dunes", dunes, WindsweptShader.Of(Bone.WithAlpha(0.5f)));
        yield return 0.5f;
        var far = FormMesas(hasCity: true);
        yield return 0.8f;
        ShowAround("Mesas", far.Drop(TurnedAwayFrom(Reachable)).Build("Mesas"), DesertForms.Stone);
        ShowAround("City of glass", FormCity().Drop(TurnedAwayFrom(Reachable)).Build("City of glass"), new Material(SceneryShaders.Still));
    }

    /// <summary>What the walkers came for: needles of glass as high as mountains, leaning like grass in the wind.</summary>
    private static MeshBuilder FormCity()
    {
        const int Needles = 26;
        var mesh = new MeshBuilder();
        var chance = new Rng(19);
        for (int i = 0; i < Needles; i++)
        {
            var foot = Compass.At(chance.Range(CityFrom + 3, CityTo - 3), chance.Range(900f, 1700f), -20);
            var lean = new Vector3(chance.Range(-0.16f, 0.16f), 1, chance.Range(-0.16f, 0.16f));
            mesh.Paint(Color.Lerp(Azure, Bone, chance.Range(0.1f, 0.8f)));
            mesh.Crystal(foot, foot + lean * chance.Range(140f, 420f), chance.Range(22f, 46f), 5, 0.3f);
        }
        return mesh;
    }

    /// <summary>Where one sinks into it.</summary>
    public static float HeightOfSand(Vector2 at) => Terrain.HeightOf(Dunes.Value, at);

    // Low where people fly, and crests as high as houses beyond.
    public static float Height(Vector2 at)
    {
        float away = Maths.SmoothStep(0, 1, Maths.InverseLerp(330, 1100, at.Length()));
        float crest = 1 - MathF.Abs(Noise.Perlin(at.X / 210 + 9, at.Y / 340 + 4) * 2 - 1);
        float hills = Noise.Perlin(at.X / 900 + 3, at.Y / 900 + 7);
        return 1 + crest * crest * (6 + 34 * away) + hills * 70 * away;
    }

    public static Color Paint(Vector3 at) =>
        Color.Lerp(Color.Lerp(Clay, Sand, 0.62f), Sand.Lit(1.08f), at.Y / 9 + 0.2f * Noise.Perlin(at.X / 60, at.Z / 60));

    /// <param name="hasCity">Leaves room for it.</param>
    public static MeshBuilder FormMesas(bool hasCity = false)
    {
        var mesh = new MeshBuilder();
        var chance = new Rng(41);
        for (int i = 0; i < 34; i++)
        {
            float angle = i * 360f / 34 + chance.Range(-4f, 4f);
            // Leaves the sun and the city alone.
            if (MathF.Abs(Maths.DeltaAngle(angle, 6)) < 16 || (hasCity && angle is > CityFrom and < CityTo))
                continue;
            float away = chance.Range(760f, 2300f);
            float height = chance.Range(120f, 250f) * (0.7f + away / 2600);
            float width = chance.Range(60f, 190f);
            mesh.At(Compass.At(angle, away), Maths.Euler(0, chance.Range(0f, 360f), 0));
            mesh.Paint(Color.Lerp(Clay, Bone, 0.22f).Lit(chance.Range(0.5f, 0.68f)));
            mesh.Rock(
                [new(0, -20, 0), new(0, height * 0.3f, 0), new(0, height * 0.34f, 0), new(0, height * 0.8f, 0), new(0, height, 0)],
                [width * 1.9f, width * 1.25f, width, width * 0.92f, width * 0.82f], 9, chance, 0.13f);
        }
        return mesh.At(Vector3.Zero);
    }
}
