using Vorax.Content.Arenas;

namespace Vorax.Content.Online;

/// <summary>Two races: one round the bowl, and one across it from district to district. From above they draw a circle and a star.</summary>
internal static class Courses
{
    private const int Places = 16;

    /// <summary>Who comes on a rope swings up and down by more than a usual ring is wide.</summary>
    private const float Scale = 1.5f;

    /// <summary>Once round the bowl. Where slices meet one leaps, between them one swings about a lantern.</summary>
    public static readonly RaceGameEventDefinition Sprint = Make(
        from: 120, aside: [-9, -3, 3, 9], up: [-6, 0, 6, 12],
        [.. Enumerable.Range(1, 10).Select(static i => (Compass.At(162 - 36 * i, 250, 165), 72f - 36 * i))]);

    /// <summary>Five flights past the giant, with a turn in each district.</summary>
    public static readonly RaceGameEventDefinition Long = Make(
        from: 52, aside: [-21, -7, 7, 21], up: [-18, -4, 10, 24],
        (new(373, 112, -121), 273), (new(126, 125, -106), 273), (new(-101, 125, -99), 270), (new(-328, 185, -107), 342),
        (new(-139, 125, 21), 55), (new(24, 125, 139), 53), (new(203, 205, 279), 126), (new(125, 125, 65), 199),
        (new(63, 125, -126), 199), (new(0, 185, -290), 270), (new(-63, 125, -126), 341), (new(-125, 125, 65), 341),
        (new(-203, 185, 279), 54), (new(-24, 125, 139), 127), (new(139, 125, 21), 131), (new(223, 150, -73), 172));

    /// <param name="from">Metres from the first ring to all places before the start, on the side away from the second.</param>
    /// <param name="aside">Degrees by which these lie beside each other.</param>
    /// <param name="up">The same above each other.</param>
    private static RaceGameEventDefinition Make(float from, float[] aside, float[] up, params (Vector3 Place, float Facing)[] rings)
    {
        var (first, second) = (rings[0].Place, rings[1].Place);
        float back = MathF.Atan2(first.X - second.X, first.Z - second.Z) / Maths.DegreesToRadians;
        var places = new Pose[Places];
        for (int i = 0; i < Places; i++)
        {
            var place = first + Vector3.Transform(new Vector3(0, 0, from), Maths.Euler(-up[i / aside.Length], back + aside[i % aside.Length], 0));
            places[i] = new Pose(place, Maths.LookRotation(first - place));
        }
        return new RaceGameEventDefinition
        {
            waypoints = [.. rings.Select(static ring => new EventRing(ring.Place, Compass.At(ring.Facing, 1), Scale))],
            startPlaces = places,
        };
    }
}
