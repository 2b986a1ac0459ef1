using System.Numerics;
using Vorax.Engine;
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
        ShowAround("Snow", snow, WindsweptShader.Of(Snow.WithAlpha(0.6f)));
        yield return 0.7f;
        BuildMountains();
    }

    private static float Height(Vector2 at)
    {
        float away = Maths.SmoothStep(0, 1, Maths.InverseLerp(330, 1000, at.Length()));
        float drift = 1 - MathF.Abs(Noise.Perlin(at.X / 150 + 5, at.Y / 190 + 2) * 2 - 1);
        float hills = Noise.Perlin(at.X / 520 + 1, at.Y / 520 + 8);
        return drift * drift * (7 + 20 * away) + hills * hills * 260 * away;
    }

    // Blue ice in the hollows, snow on the drifts.
    private static Color Paint(Vector3 at) =>
        Color.Lerp(Color.Lerp(Deep, Glacier, 0.75f), Color.Lerp(Glacier, Snow, 0.8f), at.Y / 5 + 0.25f);

    private static void BuildMountains()
    {
        var chance = new Rng(19);
        var summit = new MeshBuilder();
        summit.Peak(new(40, 0, 1750), 1020, chance).Peak(new(-560, 0, 1900), 640, chance).Peak(new(620, 0, 1850), 560, chance);
        ShowFar("Summit", summit.Drop(TurnedAwayFrom(Reachable)).Build("Summit"), HazeShader.Of(Color.Lerp(Deep, Glacier, 0.45f), Color.Lerp(Rose, Snow, 0.35f), 0.75f));
        var ranges = new MeshBuilder();
        for (int i = 0; i < 40; i++)
        {
            float degrees = 30 + i * 300f / 39;
            ranges.Peak(Compass.At(degrees, chance.Range(1900f, 3000f)), chance.Range(260f, 620f), chance);
        }
        ShowFar("Ranges", ranges.Drop(TurnedAwayFrom(Reachable)).Build("Ranges"), HazeShader.Of(Color.Lerp(Deep, Glacier, 0.5f), Color.Lerp(Rose, Snow, 0.5f), 0.45f));
    }
}
