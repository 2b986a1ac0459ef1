namespace Vorax.Tests;

public class SeaTests
{
    private const float Side = 4000;

    /// <summary>A tile's mesh is eight metres across before it is scaled.</summary>
    private static float WidthOf(in Matrix4x4 tile) => tile.M11 * 8;

    [Theory]
    [InlineData(0, 5, 0, 125, 2000)]
    [InlineData(0, 1200, 0, 500, 1000)]
    [InlineData(0, 2600, 0, 4000, 4000)]
    [InlineData(4600, 10, 0, 4000, 4000)]
    public void Tiles_are_small_near_the_eye_and_cover_the_whole_sea(float x, float y, float z, float smallest, float largest)
    {
        var job = Prepare(new Vector3(x, y, z));
        Run(job);
        float area = 0;
        float least = float.MaxValue;
        float most = 0;
        foreach (ref readonly var tile in job.leaves)
        {
            float width = WidthOf(tile);
            area += width * width;
            least = Math.Min(least, width);
            most = Math.Max(most, width);
        }
        Assert.Equal(Side * Side, area, 1f);
        Assert.Equal(smallest, least);
        Assert.True(most <= largest, $"{most} m");
    }

    [Fact]
    public void Whatever_is_near_can_have_waves()
    {
        var job = Prepare(new Vector3(130, 40, -70));
        Run(job);
        Assert.Equal(job.leaves.Length, job.nearLeaves.Length + job.farLeaves.Length);
        Assert.False(job.nearLeaves.IsEmpty);
        foreach (ref readonly var tile in job.farLeaves)
        {
            var nearest = Vector3.Clamp(job.cameraPos, tile.Translation - new Vector3(WidthOf(tile) / 2), tile.Translation + new Vector3(WidthOf(tile) / 2));
            Assert.True(Vector3.Distance(nearest with { Y = 0 }, job.cameraPos) >= job.distanceScale);
        }
    }

    [Fact]
    public void A_sea_of_very_many_tiles_has_no_holes()
    {
        var job = Prepare(new Vector3(0, 10, 0));
        job.distanceScale = Side * 2;
        job.maxDepthLimit = 6;
        Run(job);
        Assert.Equal(4096, job.leaves.Length);
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(4, 40, 0)]
    [InlineData(35, 200, 0)]
    [InlineData(-12, 130, 15)]
    public void Whatever_the_camera_sees_of_the_sea_has_a_tile(float pitch, float yaw, float roll)
    {
        using var world = new World();
        var eye = world.Create("Eye");
        eye.SetPose(new Vector3(120, 60, -300), Maths.Euler(pitch, yaw, roll));
        var camera = eye.Add<Camera>();
        var job = Prepare(eye.Position);
        job.frustumCullingEnabled = true;
        camera.GetPlanes(job.frustumPlanes);
        for (int i = 0; i < job.frustumPoints.Length; i++)
            job.frustumPoints[i] = camera.ViewportToWorld(new Vector2(i & 1, i >> 1 & 1), i < 4 ? 10 : camera.Far);
        Run(job);
        int seen = 0;
        for (float x = -1990; x < 2000; x += 97)
        {
            for (float z = -1990; z < 2000; z += 97)
            {
                var shown = camera.WorldToViewport(new Vector3(x, 0, z));
                if (shown.Z < camera.Near || shown.X is < 0 or > 1 || shown.Y is < 0 or > 1)
                    continue;
                seen++;
                Assert.True(Covers(job, x, z), $"Nothing lies at {x}, {z}.");
            }
        }
        Assert.True(seen > 0);
        Assert.True(job.leaves.Length < 200);
    }

    [Fact]
    public void Frames_may_follow_each_other_faster_than_threads_wake()
    {
        var job = Prepare(new Vector3(0, 20, 0));
        Run(job);
        int expected = job.leaves.Length;
        for (int i = 0; i < 20_000; i++)
        {
            Run(job);
            Assert.Equal(expected, job.leaves.Length);
        }
    }

    private static BuildQuadtreeJob Prepare(Vector3 eye) => new()
    {
        cameraPos = eye,
        maxDepthLimit = 5,
        distanceScale = 500,
        startScale = Side / 2,
    };

    private static void Run(BuildQuadtreeJob job)
    {
        job.Schedule();
        job.Complete();
    }

    private static bool Covers(BuildQuadtreeJob job, float x, float z)
    {
        foreach (ref readonly var tile in job.leaves)
        {
            float half = WidthOf(tile) / 2;
            if (MathF.Abs(tile.Translation.X - x) <= half && MathF.Abs(tile.Translation.Z - z) <= half)
                return true;
        }
        return false;
    }
}
