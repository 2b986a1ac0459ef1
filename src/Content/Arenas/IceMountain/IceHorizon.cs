using static Vorax.Content.Arenas.IceColors;
using static Vorax.Content.Arenas.Scenery;

namespace Vorax.Content.Arenas;

/// <summary>Snow to the foot of the mountain that gave the place its name, and ranges on all other sides.</summary>
internal static class IceHorizon
{
    private const float Reach = 3600;

    private static readonly Lazy<Mesh> Snowfields = new(static () => Terrain.Form("Snow", Reach, Height, Paint));

    /// <summary>In parts, so that the loading picture keeps moving.</summary>
    public static IEnumerable<float> Build()
    {
        var snow = Snowfields.Value;
        yield return 0.4f;
        ShowAround("Snow", snow, WindsweptShader.Of(Snow.Lit(0.9f).WithAlpha(0.4f)));
        yield return 0.6f;
        BuildForest();
        yield return 0.8f;
        BuildMountains();
    }

    // Firs on the slopes: what tells how large everything else is.
    private static void BuildForest()
    {
        const int Firs = 620;
        const float Nearest = 350;
        const float Farthest = 1150;
        var chance = new Rng(31);
        var firs = new MeshBuilder();
        for (int i = 0; i < Firs; i++)
        {
            var place = Compass.At(chance.Range(0f, 360f), MathF.Sqrt(Maths.Lerp(Nearest * Nearest, Farthest * Farthest, chance.Value)));
            var at = new Vector2(place.X, place.Z);
            // In groves.
            if (Noise.Perlin(at.X / 130 + 4, at.Y / 130 + 6) < 0.5f || MathF.Max(MathF.Abs(at.X), MathF.Abs(at.Y)) < Nearest)
                continue;
            float tall = chance.Range(18f, 34f);
            firs.At(place with { Y = Height(at) - 3 });
            firs.Paint(Color.Lerp(Deep, Gneiss, 0.4f).Lit(chance.Range(0.45f, 0.75f))).Cone(Vector3.Zero, new(0, tall, 0), tall * 0.24f, 0, 5);
            firs.Paint(Color.Lerp(Glacier, Snow, 0.5f)).Cone(new(0, tall * 0.52f, 0), new(0, tall * 1.04f, 0), tall * 0.135f, 0, 5);
        }
        ShowAround("Firs", firs.At(Vector3.Zero).Drop(TurnedAwayFrom(Reachable)).Build("Firs"), new Material(SceneryShaders.Still));
    }

    /// <summary>Where one sinks into it, or through the ice of the lake.</summary>
    public static float HeightOfSnow(Vector2 at) => Math.Max(Terrain.HeightOf(Snowfields.Value, at), FrozenLake.Level);

    private static float Height(Vector2 at)
    {
        float away = Maths.SmoothStep(0, 1, Maths.InverseLerp(330, 1000, at.Length()));
        float drift = 1 - MathF.Abs(Noise.Perlin(at.X / 150 + 5, at.Y / 190 + 2) * 2 - 1);
        float hills = Noise.Perlin(at.X / 520 + 1, at.Y / 520 + 8);
        return drift * drift * (7 + 20 * away) + hills * hills * 260 * away;
    }

    // Blue ice in the hollows, snow on the drifts.
    private static Color Paint(Vector3 at) =>
        Color.Lerp(Color.Lerp(Deep, Glacier, 0.8f), Color.Lerp(Glacier, Snow, 0.82f), at.Y / 6 + 0.15f);

    private static void BuildMountains()
    {
        var summit = new MeshBuilder()
            .Massif(new(60, 0, 1700), new(1150, 780), 1240, 3)
            .Massif(new(-880, 0, 1800), new(700, 520), 760, 5)
            .Massif(new(980, 0, 1850), new(720, 520), 700, 8);
        ShowFar("Summit", summit.Drop(TurnedAwayFrom(Reachable)).Build("Summit"), HazeShader.Of(Deep.Lit(0.9f), Color.Lerp(Rose, Snow, 0.62f), 0.7f));
        var ranges = new MeshBuilder();
        var chance = new Rng(19);
        for (int i = 0; i < 9; i++)
            ranges.Massif(Compass.At(58 + i * 244f / 8, chance.Range(2000f, 2500f)), new(chance.Range(620f, 860f), chance.Range(620f, 860f)), chance.Range(480f, 820f), i + 20);
        ShowAround("Ranges", ranges.Drop(TurnedAwayFrom(Reachable)).Build("Ranges"), HazeShader.Of(Color.Lerp(Deep, Glacier, 0.25f), Color.Lerp(Rose, Snow, 0.65f), 0.45f));
    }
}
