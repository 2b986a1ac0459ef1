/*
 * Checks the points that trails and ropes hand over for drawing. Trail tests move the object with
 * `Fly`, one metre and one frame at a time, so a point's x tells when it was made. Rope tests need
 * no frames: `Sag` writes the curve, checks its ends and returns how deep it hangs.
 */
namespace Vorax.Tests;

public class RibbonTests
{
    private const float FrameSeconds = 0.1f;

    [Fact]
    public void A_trail_follows_for_its_time_and_tells_its_points_from_the_newest_on()
    {
        using var world = new World();
        var trail = world.Create("comet").Add<TrailRenderer>();
        // With frames of 0.1 seconds, points aged 0 to 0.4 survive and the one aged 0.5 is gone,
        // which leaves five.
        trail.Time = 0.45f;
        for (int i = 1; i <= 10; i++)
            Fly(world, trail, 1);
        var points = new Vector3[100];
        int count = trail.CopyPoints(points);
        Assert.Equal([10, 9, 8, 7, 6], points[..count].Select(static point => point.X));

        // Without emission the move to 11 adds no point, yet the old ones go on ageing, so 6 drops
        // out.
        trail.IsEmitting = false;
        Fly(world, trail, 1);
        Assert.Equal([10, 9, 8, 7], points[..trail.CopyPoints(points)].Select(static point => point.X));
        trail.Clear();
        Assert.Equal(0, trail.PointCount);
    }

    [Fact]
    public void A_trail_keeps_its_order_while_it_grows_long()
    {
        using var world = new World();
        var trail = world.Create("comet").Add<TrailRenderer>();
        // Far longer than the 7 seconds flown, so no point expires and all 70 must come out,
        // newest first. `Along` counts from the newest point, hence 69 gaps of a metre at the
        // oldest.
        trail.Time = 100;
        for (int i = 0; i < 70; i++)
            Fly(world, trail, 1);
        var drawn = new RibbonPoint[trail.PointCount];
        trail.Write(drawn);
        Assert.Equal(Enumerable.Range(1, 70).Reverse(), drawn.Select(static point => (int)point.Position.X));
        Assert.Equal(69, drawn[^1].Along, 0.01f);
    }

    [Fact]
    public void A_rope_hangs_loose_and_pulls_straight()
    {
        using var world = new World();
        var rope = world.Create("rope").Add<RopeLine>();
        rope.To = new Vector3(0, 0, 20);
        Assert.InRange(Sag(rope), 1, 5);
        rope.Tension = 1;
        Assert.Equal(0, Sag(rope), 0.001f);
    }

    /// <summary>
    /// Takes the lowest point as the depth, which is right only while both ends lie at height 0.
    /// The last point may differ from `To` by rounding; the first must match exactly.
    /// </summary>
    private static float Sag(RopeLine rope)
    {
        var points = new RibbonPoint[rope.PointCount];
        rope.Write(points);
        Assert.Equal(rope.From, points[0].Position);
        Assert.Equal(0, Vector3.Distance(rope.To, points[^1].Position), 0.001f);
        return -points.Min(static point => point.Position.Y);
    }

    private static void Fly(World world, TrailRenderer trail, float metres)
    {
        // The move must come before the frame, so that the frame records the new place.
        trail.Position += new Vector3(metres, 0, 0);
        world.Frame(FrameSeconds);
    }
}
