/*
 * Sets up the moving parts of the city: Build makes the traffic, the beams and the screens,
 * BuildHalo what surrounds the needle, and neither needs the other to have run. Motion is left to
 * shaders, which get their directions and times through materials, and to a MusicVisualizer for
 * the rings. A mesh is built once and shared by its copies, while each lane and beam has a
 * material of its own because its values differ.
 */
using Vorax.Content.Match;
using static Vorax.Content.Arenas.CityColors;
using static Vorax.Content.Arenas.CityLayout;
using static Vorax.Content.Arenas.Scenery;

namespace Vorax.Content.Arenas;

/// <summary>What moves in the city: streams of cars, the halo, screens, beams over the roofs, rings that beat with the music.</summary>
internal static class CityLife
{
    /// <summary>
    /// Centred on the middle of a road, so a lane runs 750 metres to either side, far past the
    /// inner streets that end at 322.
    /// </summary>
    private const float LaneLength = 1500;
    private const float RoadWidth = 9;

    /// <summary>How far a car may lag, as a share of the way to the next: none runs into another.</summary>
    private const float Scatter = 0.45f;

    /// <summary>
    /// Seeds count up from 1 to 12, and TwoWays adds 50 for the opposite lane, so no two lanes
    /// share one as long as there are at most 50 roads.
    /// </summary>
    public static void Build()
    {
        var car = Car();
        int seed = 1;
        foreach (float x in (float[])[-230, -137, 137, 230])
            TwoWays(car, new(x, 1, 0), Vector3.UnitZ, 44, 60, seed++);
        // Around the plaza.
        var island = new Vector4(Needle.X, Needle.Z, 54, 120);
        // With lanes 7 to either side, the two roads put traffic at x = -24, -10, 10 and 24,
        // within the avenue's kerbs at 31.
        TwoWays(car, new(-17, 1, 0), Vector3.UnitZ, 110, 42, seed++, island);
        TwoWays(car, new(17, 1, 0), Vector3.UnitZ, 110, 47, seed++, island);
        // Above those that they cross.
        foreach (float z in (float[])[-195, -105, 186])
            TwoWays(car, new(0, 8, z), Vector3.UnitX, 44, 58, seed++);
        // Over the roofs beyond the walls.
        TwoWays(car, new(0, 190, 470), Vector3.UnitX, 50, 40, seed++);
        TwoWays(car, new(-470, 160, 0), Vector3.UnitZ, 50, 44, seed++);
        TwoWays(car, new(470, 210, 0), Vector3.UnitZ, 50, 38, seed);

        Beams();
        Screens();
    }

    /// <summary>What turns and beats about the needle.</summary>
    public static void BuildHalo()
    {
        // The points of CityLayout.BraveLine at height 208 lie 36 from the needle's axis, level
        // with the halo; move them along with it.
        var halo = CityForms.Halo(62, 18);
        Show("Halo", halo, new Material(SceneryShaders.Turning).With(SceneryShaders.Turn, new Vector4(0, 1, 0, 0.012f)), Needle + new Vector3(0, 208, 0));
        Rings();
        Fireworks.Build(new(-170, 190, 560), Window, Lilac, Ember.Lit(1.6f));
    }

    // A wedge with a cabin, a lamp that is also seen from above, and embers behind.
    private static Mesh Car()
    {
        const float Half = 1.15f;
        ReadOnlySpan<Vector2> side = [new(-3.2f, 0.4f), new(3.3f, 0.4f), new(3.3f, 0.8f), new(1.1f, 1.2f), new(0.1f, 2), new(-2, 1.95f), new(-3.2f, 1.3f)];
        var light = Vector3.Normalize(new Vector3(0.4f, 1, 0.6f));
        // The outline is drawn with its nose towards +x, and the turn by -90 degrees points it
        // along +z, the way the lamps below are laid out.
        var car = new MeshBuilder().At(Vector3.Zero, Maths.Euler(0, -90, 0)).Paint(Color.Lerp(Cobalt, Lilac, 0.6f)).Extrude(side, Half * 2);
        // Bakes a fixed light into the body: 0.25 on faces turned away, about 0.86 on a level
        // roof. It comes before the lamps are added, so they keep their full brightness, and the
        // last At drops the turn for them.
        car.Shade((_, facing, color) => color.Lit(0.25f + 0.75f * Math.Max(0, Vector3.Dot(facing, light)))).At(Vector3.Zero);
        car.Paint(Window.Lit(3)).Face(new(Half, 1.15f, 2.4f), new(-Half, 1.15f, 2.4f), new(-Half, 0.5f, 3.6f), new(Half, 0.5f, 3.6f));
        car.Paint(Ember.Lit(1.6f)).Face(new(-Half, 1.6f, -2.9f), new(Half, 1.6f, -2.9f), new(Half, 0.9f, -3.5f), new(-Half, 0.9f, -3.5f));
        return car.Build("Car");
    }

    /// <summary>
    /// The way must be level and of length 1, or the 7 metres aside and the lane's length come out
    /// wrong. The opposite lane takes a tenth longer, so the two do not run in step.
    /// </summary>
    private static void TwoWays(Mesh car, Vector3 middle, Vector3 way, int cars, float seconds, int seed, Vector4? island = null)
    {
        var aside = Vector3.Cross(Vector3.UnitY, way) * 7;
        Lane(car, middle + aside - way * LaneLength / 2, way * LaneLength, cars, seconds, seed, island);
        Lane(car, middle - aside + way * LaneLength / 2, -way * LaneLength, cars, seconds * 1.1f, seed + 50, island);
    }

    /// <summary>
    /// The scatter is divided by the number of cars to become a share of the whole lane. With 110
    /// cars the gap is 13.6 metres and the lag at most 6.1, which leaves 7.5 for a car about 7.1
    /// long.
    /// </summary>
    private static void Lane(Mesh car, Vector3 from, Vector3 way, int cars, float seconds, int seed, Vector4? island)
    {
        var material = new Material(SceneryShaders.Traffic)
            .With(SceneryShaders.Drift, new Vector4(way, seconds))
            .With(SceneryShaders.Sizes, new Vector4(RoadWidth, Scatter / cars, 0, 0));
        // With changes the material in place, so its result can be dropped here.
        if (island is { } round)
            material.With(SceneryShaders.Island, round);
        Show("Traffic", Swarm.Of(car, cars, LaneLength, seed), material, from);
    }

    private static void Beams()
    {
        // Also the divisor of the fade: opacity is 1 at the foot, about 0.33 halfway and 0 at the
        // tip. A mesh longer than this would raise a negative number to a broken power, which
        // gives NaN.
        const float Length = 620;
        var beam = new MeshBuilder()
            .Lathe(Vector3.Zero, new(0, Length, 0), 10, new(1.5f, 0), new(6, 0.2f), new(24, 1))
            .Shade(static (at, _, _) => Color.White.WithAlpha(MathF.Pow(1 - at.Y / Length, 1.6f)))
            .Build("Beam");
        (Vector3 Place, Vector3 Axis, float Turns)[] lights =
        [
            (new(-420, 60, 520), new(0.2f, 0, 1), 0.031f), (new(-370, 60, 560), new(0.9f, 0, 0.4f), 0.023f),
            (new(520, 80, 430), new(0.1f, 0, 1), 0.027f), (new(-560, 60, -260), new(1, 0, 0.2f), 0.021f),
            (new(430, 60, -520), new(0.7f, 0, 0.7f), 0.025f),
        ];
        // The axes are written roughly and brought to length 1 here.
        foreach (var (place, axis, turns) in lights)
        {
            Show("Beam", beam, new Material(SceneryShaders.Beam)
                .With(Shaders.BaseColor, Lilac.Lit(0.35f))
                .With(SceneryShaders.Turn, new Vector4(Vector3.Normalize(axis), turns)), place);
        }
    }

    // Around the needle, in turns for the bass and for the voices above it.
    private static void Rings()
    {
        // Six rings, 28 metres apart: the bass gets those at 52, 108 and 164, the voices those at
        // 80, 136 and 192, which ends 16 below the halo.
        const int Pairs = 3;
        const float Rise = 28;
        var ring = new MeshBuilder().Torus(Vector3.Zero, Vector3.UnitY, 15, 0.4f, 16, 4).Build("Ring");
        var material = new Material(Shaders.Lit, "Ring").With(Shaders.BaseColor, Ink);
        var pulse = new GameObject("Pulse");
        var music = pulse.Add<MusicVisualizer>();
        music.damping = 12;
        music.speakerGlowGradient = new ColorGradient(Cobalt, Lilac.Lit(1.2f));
        music.speakersLow = [.. Enumerable.Range(0, Pairs).Select(i => RingAt(2 * i))];
        music.speakersMid = [.. Enumerable.Range(0, Pairs).Select(i => RingAt(2 * i + 1))];
        // Comes last, when the visualizer has its rings and colours.
        pulse.Enter();

        MeshRenderer RingAt(int step) => Show("Ring", ring, material, Needle + new Vector3(0, 52 + Rise * step, 0)).Get<MeshRenderer>()!;
    }

    // On the walls that one sees down the avenue.
    private static void Screens()
    {
        (Vector3 Place, Vector2 Size, float Turn)[] walls =
        [
            (new(-64, 70, -150), new(26, 48), -90), (new(64, 82, -60), new(24, 60), 90), (new(-64, 76, 140), new(26, 52), -90),
            (new(64, 62, -240), new(26, 36), 90),
        ];
        foreach (var (place, size, turn) in walls)
        {
            // Deep enough for a round tower, too: behind the edge of a frame that stands off its wall people are caught.
            new Structure("Frame").Block(Color.Lerp(Ink, Cobalt, 0.4f), new(0, 0, 8.6f), new(size.X + 2, size.Y + 2, 16), 0.5f).Build(place, turn);
            // The screen reaches 0.4 behind its middle and the frame begins at 0.6, so the two
            // faces never coincide and flicker. The frame shows 1 metre around each edge.
            var screen = new MeshBuilder().Box(Vector3.Zero, new(size, 0.8f)).Build("Screen");
            Show("Screen", screen, new Material(SceneryShaders.Screen)
                .With(Shaders.BaseColor, Color.Lerp(Cobalt, Lilac, 0.5f))
                .With(Shaders.EmissionColor, Window.Lit(1.4f)), place, turn);
        }
    }
}
