namespace Vorax.Tests;

public class SplineTests : IDisposable
{
    private readonly World world = new();

    public void Dispose()
    {
        Assert.Equal(0, world.Faults);
        world.Dispose();
    }

    private Spline Circle(float radius)
    {
        var spline = world.Create("Circle").Add<Spline>();
        var points = new SplinePoint[12];
        for (int i = 0; i < points.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / points.Length);
            points[i] = new Vector3(cos, 0, sin) * radius;
        }
        spline.SetPoints(points);
        spline.IsClosed = true;
        return spline;
    }

    private Spline Bends()
    {
        var spline = world.Create("Bends").Add<Spline>();
        spline.SetPoints(new Vector3(0, 0, 0), new Vector3(0, 5, 40), new Vector3(60, 0, 45), new SplinePoint(new Vector3(70, 30, 0), new Vector3(0, 10, 0)));
        return spline;
    }

    [Fact]
    public void A_closed_one_through_twelve_points_is_a_circle_and_begins_anew()
    {
        var circle = Circle(10);
        Assert.Equal(MathF.Tau * 10, circle.Length, 0.1f);
        for (int i = 0; i < 50; i++)
        {
            float share = i / 50f;
            Assert.Equal(10, circle.PositionAt(share).Length(), 0.02f);
            Assert.True(Vector3.Distance(circle.PositionAt(share), circle.PositionAt(share + 1)) < 0.01f);
            Assert.True(MathF.Abs(Vector3.Dot(circle.DirectionAt(share), Vector3.Normalize(circle.PositionAt(share)))) < 0.02f);
        }
    }

    [Fact]
    public void Equal_shares_are_equal_distances()
    {
        var spline = Bends();
        const int Steps = 200;
        float step = spline.Length / Steps;
        for (int i = 1; i <= Steps; i++)
        {
            float way = Vector3.Distance(spline.PositionAt((i - 1f) / Steps), spline.PositionAt((float)i / Steps));
            Assert.InRange(way, step * 0.97f, step * 1.003f);
        }
        Assert.Equal(0.25f, spline.ShareAt(spline.DistanceAt(0.25f)), 4);
        Assert.Equal((0f, 1f), (spline.ShareAt(-5), spline.ShareAt(spline.Length + 5)));
        Assert.Equal(new Vector3(0, 1, 0), spline.DirectionAt(1));
    }

    [Fact]
    public void What_rides_along_never_flips_over()
    {
        foreach (var spline in new[] { Bends(), Circle(10) })
        {
            for (int i = 1; i <= 300; i++)
                Assert.InRange(Maths.Angle(spline.RotationAt((i - 1) / 300f), spline.RotationAt(i / 300f)), 0, 15);
        }
    }

    [Fact]
    public void It_goes_with_its_object()
    {
        var spline = Bends();
        float length = spline.Length;
        spline.Object.SetPose(new Vector3(100, 50, -20), Maths.Euler(20, 130, 5));
        spline.Object.LocalScale = new Vector3(2);
        Assert.Equal(length * 2, spline.Length, 0.01f);
    }

    [Fact]
    public void A_change_is_told_until_the_next_frame_and_seen_at_once_by_whoever_asks()
    {
        var spline = Bends();
        world.Frame(0.01f);
        Assert.False(spline.IsRebuilding);
        spline.SetPoint(0, new Vector3(0, 0, -500));
        Assert.True(spline.IsRebuilding);
        world.Frame(0.01f);
        Assert.False(spline.IsRebuilding);
        spline.SetPoint(0, new Vector3(0, 0, -700));
        Assert.Equal(new Vector3(0, 0, -700), spline.PositionAt(0));
    }

    [Fact]
    public void Few_points_or_equal_ones_are_no_fault()
    {
        var spline = world.Create("Little").Add<Spline>();
        Assert.Equal((0f, Vector3.Zero), (spline.Length, spline.PositionAt(0.5f)));
        foreach (bool isClosed in new[] { false, true })
        {
            spline.IsClosed = isClosed;
            spline.SetPoints(Vector3.One);
            Assert.Equal((0f, Vector3.One), (spline.Length, spline.PositionAt(0.5f)));
            spline.SetPoints(Vector3.One, Vector3.One, Vector3.One);
            Assert.Equal((0f, Vector3.One), (spline.Length, spline.PositionAt(0.5f)));
        }
    }

    [Fact]
    public void A_follower_keeps_its_speed_and_tells_once_that_it_is_there()
    {
        var spline = Bends();
        var follower = world.Create("Rider").Add<SplineFollower>();
        int ends = 0;
        follower.EndReached += () => ends++;
        follower.Spline = spline;
        follower.Speed = 20;
        world.Frame(0.1f);
        Assert.Equal(2 / spline.Length, follower.Share, 4);
        Assert.Equal(spline.PositionAt(follower.Share), follower.Position);
        while (follower.Share < 1)
            world.Frame(0.1f);
        world.Frame(0.1f);
        Assert.Equal(1, ends);
        follower.Speed = -spline.Length * 20;
        world.Frame(0.1f);
        world.Frame(0.1f);
        Assert.Equal((0f, 2), (follower.Share, ends));

        follower.Spline = Circle(10);
        follower.Speed = MathF.Tau * 10 * 2.5f;
        for (int i = 0; i < 10; i++)
            world.Frame(0.1f);
        Assert.Equal(0.5f, follower.Share, 0.01f);
        Assert.Equal(2, ends);
    }
}
