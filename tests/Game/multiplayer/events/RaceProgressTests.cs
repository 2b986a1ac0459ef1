using Vorax.Content.Online;

namespace Vorax.Tests;

public sealed class RaceProgressTests
{
    private const double Speed = 50;
    private const float StepLength = 1;

    /// <summary>Four rings, 100 metres from one to the next, and one that stands across the way between the first two.</summary>
    private static readonly RaceGameEventDefinition Course = new()
    {
        waypoints =
        [
            new(new(0, 0, 100), Vector3.UnitZ), new(new(0, 0, 200), Vector3.UnitZ), new(new(0, 0, 300), Vector3.UnitZ),
            new(new(0, 0, 150), Vector3.Normalize(new(1, 0, 0.3f))), new(new(0, 0, 400), Vector3.UnitZ),
        ],
        startPlaces = [],
    };

    [Theory]
    [InlineData("all in order", 5, 0, true, 0, 100, 0, 200, 0, 300, -60, 140, 60, 160, 0, 400)]
    [InlineData("past the second, and on", 3, 1, false, 0, 100, 45, 200, 0, 300)]
    [InlineData("past the second, and back through it", 3, 0, false, 0, 100, 45, 200, 45, 230, 0, 210, 0, 190, 0, 310)]
    [InlineData("straight to the finish", 5, 4, true, 80, 50, 80, 380, 0, 390, 0, 410)]
    [InlineData("far beside the first", 0, 0, false, 70, 100, 70, 120)]
    public void Rings_count_as_they_are_flown(string way, int passed, int missed, bool isFinished, params int[] places)
    {
        var progress = new RaceProgress(Course);
        Fly(progress, [Vector3.Zero, .. places.Chunk(2).Select(static place => new Vector3(place[0], 0, place[1])), .. isFinished ? (Vector3[])[new(0, 0, 420)] : []]);
        Assert.Equal((way, passed, missed, isFinished), (way, progress.passed, progress.missed, progress.isFinished));
        Assert.Equal(missed * 15, progress.penalty);
    }

    [Fact]
    public void A_ring_is_passed_at_the_moment_of_crossing_it()
    {
        var progress = new RaceProgress(Course);
        Fly(progress, [Vector3.Zero, new(0, 0, 160)]);
        Assert.Equal(100 / Speed, progress.crossedAt, 0.001);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_flies_a_course_of_the_hub_misses_nothing_though_it_crosses_itself(bool isLong)
    {
        var course = isLong ? Courses.Long : Courses.Sprint;
        Assert.Equal(16, course.startPlaces.Select(static place => place.Position).Distinct().Count());
        foreach (float aside in (float[])[-22, 0, 22])
        {
            foreach (var start in course.startPlaces)
            {
                var progress = new RaceProgress(course);
                var rings = course.waypoints.Select(ring => ring.Middle + Vector3.Normalize(Vector3.Cross(ring.Ahead, Vector3.UnitY)) * aside).ToList();
                Fly(progress, [start.Position, .. rings, rings[^1] + (rings[^1] - rings[^2]) * 0.2f]);
                Assert.Equal((true, 0), (progress.isFinished, progress.missed));
            }
        }
    }

    private static void Fly(RaceProgress progress, IReadOnlyList<Vector3> places)
    {
        double time = 0;
        for (int i = 1; i < places.Count; i++)
        {
            var (from, to) = (places[i - 1], places[i]);
            int steps = (int)MathF.Ceiling(Vector3.Distance(from, to) / StepLength);
            for (int step = 0; step < steps; step++)
            {
                var piece = new Way(time, 0, Vector3.Lerp(from, to, step / (float)steps), Vector3.Lerp(from, to, (step + 1) / (float)steps));
                time += Vector3.Distance(piece.From, piece.To) / Speed;
                progress.Fly(piece with { End = time });
            }
        }
    }
}
