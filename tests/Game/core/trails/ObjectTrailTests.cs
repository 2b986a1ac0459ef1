namespace Vorax.Tests;

public class ObjectTrailTests : IDisposable
{
    private const float Frame = 1 / 72f;

    private static readonly Template Plain = new("Plain", static _ => { });
    private static readonly Template Other = new("Other", static segment => segment.LocalScale = new Vector3(2));

    private readonly World world = new();

    public void Dispose()
    {
        Assert.Equal(0, world.Faults);
        world.Dispose();
    }

    private ObjectTrail Snake(int plain = 8, int others = 0)
    {
        var trail = world.Create("Head").Add<ObjectTrail>();
        (trail.segmentCount, trail.alternateSegmentCount) = (plain, others);
        (trail.segmentPrefab, trail.alternateSegmentPrefab) = (Plain, Other);
        trail.Initialize(true, true);
        return trail;
    }

    private void Fly(ObjectTrail trail, Vector3 step, int frames, float frame = Frame)
    {
        for (int i = 0; i < frames; i++)
        {
            trail.Position += step;
            world.Frame(frame);
        }
    }

    [Theory]
    [InlineData(6, 2, "popppopp")]
    [InlineData(4, 4, "opopopop")]
    [InlineData(8, 0, "pppppppp")]
    [InlineData(5, 3, "popoppop")]
    public void Kinds_of_segments_are_evenly_mixed(int plain, int others, string expected)
    {
        var trail = Snake(plain, others);
        Assert.Equal(expected, string.Concat(trail.segments.Select(static s => s.Name.StartsWith("Plain", StringComparison.Ordinal) ? 'p' : 'o')));
        Assert.All(trail.segments, static s => Assert.Equal(s.Name.StartsWith("Plain", StringComparison.Ordinal) ? 1 : 2, s.LocalScale.X));
    }

    [Theory]
    [InlineData(72)]
    [InlineData(288)]
    public void Segments_follow_the_path_and_not_the_head(int framesPerSecond)
    {
        var trail = Snake();
        float step = 72f / framesPerSecond;
        int frames = (int)(60 / step);
        Fly(trail, new Vector3(0, 0, step), frames, 1f / framesPerSecond);
        trail.Object.Rotation = Maths.Euler(0, 90, 0);
        Fly(trail, new Vector3(step, 0, 0), (int)(12 / step), 1f / framesPerSecond);
        Assert.True(Vector3.Distance(new Vector3(7, 0, 60), trail.segments[0].Position) < 0.01f);
        Assert.True(Vector3.Distance(new Vector3(0, 0, 57), trail.segments[2].Position) < 1);
        Assert.True(Vector3.Distance(new Vector3(0, 0, 32), trail.GetSegmentPosition(-1)) < 1);
    }

    [Fact]
    public void A_short_path_gathers_the_rest_at_its_start()
    {
        var trail = Snake();
        Fly(trail, Vector3.UnitZ, 1);
        Assert.Equal(Vector3.Zero, trail.segments[0].LocalPosition + trail.Position - Vector3.UnitZ);
        Fly(trail, Vector3.UnitZ, 6);
        Assert.Equal(2, trail.segments[0].Position.Z, 3);
        Assert.Equal(0, trail.segments[7].Position.Z, 3);
        trail.isActive = false;
        Fly(trail, Vector3.UnitZ, 10);
        trail.isActive = true;
        Fly(trail, Vector3.UnitZ, 1);
        Assert.Equal(13, trail.segments[0].Position.Z, 3);
    }

    [Fact]
    public void A_body_that_is_switched_off_in_a_turn_lies_where_it_went()
    {
        var trail = Snake();
        Fly(trail, Vector3.UnitZ, 60);
        trail.Object.Rotation = Maths.Euler(0, 30, 0);
        trail.isActive = false;
        Fly(trail, Vector3.UnitZ, 1);
        Fly(trail, Vector3.Zero, 2);
        Assert.True(Vector3.Distance(new Vector3(0, 0, 21), trail.GetSegmentPosition(-1)) < 0.01f);
    }

    [Fact]
    public void The_body_goes_from_the_tail_on_and_tells_when_it_is_gone()
    {
        var trail = Snake(plain: 3);
        Fly(trail, Vector3.UnitZ, 30);
        int gone = 0;
        int completed = 0;
        trail.onSegmentDestroyed.Add(() => gone++);
        var first = trail.segments[0];
        trail.DestroySegments(() => completed++);
        trail.DestroySegments(() => completed += 100);
        Assert.Equal((1, 2, true), (gone, trail.segments.Count, trail.segments.Contains(first)));
        for (int i = 0; i < 40; i++)
            world.Frame(Frame);
        Assert.Equal((3, 0, 1), (gone, trail.segments.Count, completed));
    }

    [Fact]
    public void A_segment_that_found_another_body_is_left_alone()
    {
        var trail = Snake(plain: 2);
        var lost = trail.segments[1];
        SimplePool.Despawn(lost);
        var other = Snake(plain: 1);
        Assert.Same(lost, other.segments[0]);
        trail.Initialize(true, true);
        Assert.Same(other.Object, lost.Parent);
    }

    [Fact]
    public void Whoever_comes_later_sees_the_body_where_it_is()
    {
        var (first, second) = (Snake(), Snake());
        Fly(first, new Vector3(0, 0, 1), 60);
        Fly(first, new Vector3(1, 0, 0), 20);
        second.Position = first.Position;
        second.Initialize(resetTransforms: true, spawnPrefabs: false);
        var places = new Vector3[first.CountPlaces(step: 1)];
        first.DescribePath(step: 1, places);
        second.RecallPath(places, step: 1);
        Fly(second, Vector3.Zero, 2);
        for (int i = 0; i < first.segments.Count; i++)
            Assert.Equal(0, Vector3.Distance(first.segments[i].Position, second.segments[i].Position), tolerance: 0.5f);
    }
}
