namespace Vorax.Tests;

public sealed class PropTests : IDisposable
{
    private readonly TestStage stage = new();

    public void Dispose()
    {
        Assert.Equal(0, stage.World.Faults);
        stage.Dispose();
    }

    private T Add<T>(Vector3 place, Action<T>? set = null) where T : Component, new()
    {
        var prop = new GameObject("Prop") { LocalPosition = place };
        var part = prop.Add<T>();
        set?.Invoke(part);
        prop.Enter();
        return part;
    }

    [Fact]
    public void A_rock_floats_between_its_two_places()
    {
        var rock = Add<FloatingRock>(new Vector3(5, 5, 5));
        float least = 100;
        float most = 0;
        for (float passed = 0; passed < MathF.Tau; passed += 0.05f)
        {
            stage.Run(0.05f);
            least = Math.Min(least, rock.Position.Y);
            most = Math.Max(most, rock.Position.Y);
        }
        Assert.Equal(5, least, 0.1f);
        Assert.Equal(15, most, 0.1f);
    }

    [Fact]
    public void A_drive_that_repeats_never_stands_still()
    {
        var drive = Add<LinearDrive>(Vector3.Zero, static drive =>
        {
            drive.endPositionLocal = new Vector3(8, 0, 0);
            drive.motionCurve = new Curve(new(0, 0), new(1, 1), new(2, 0)) { Repeats = true };
        });
        stage.Run(31 - (float)stage.World.Clock.Time);
        Assert.Equal(8, drive.Position.X, 0.1f);
    }

    [Theory]
    [InlineData(0, 2.5f, 2)]
    [InlineData(0, 3.5f, 4)]
    public void The_distance_is_told_in_whole_metres(float x, float z, int expected)
    {
        int told = -1;
        Add<DistanceFromPlayer>(new Vector3(x, 0, z), distance => distance.onDistanceChanged.Add(metres => told = metres));
        stage.Run(0.1f);
        Assert.Equal(expected, told);
    }

    [Fact]
    public void Who_stands_at_the_edge_of_a_box_does_not_keep_entering_it()
    {
        var events = new List<string>();
        var eye = stage.Player.hmdCamera.Position;
        var watch = Add<OnCameraWithinDistance>(eye + new Vector3(0, 0, 10), watch =>
        {
            watch.boundingBoxSize = new Vector3(10);
            watch.safeZoneDistance = 2;
            watch.onWithinBounds.Add(() => events.Add("in"));
            watch.onOutsideBounds.Add(() => events.Add("out"));
        });
        foreach (float distance in (float[])[5.5f, 4.9f, 5.5f, 5.9f, 6.1f, 5.5f, 4])
        {
            watch.Position = eye + new Vector3(0, 0, distance);
            stage.Run(0.05f);
        }
        Assert.Equal(["in", "out", "in"], events);
    }

    [Fact]
    public void Sharks_hide_from_those_who_fear_them()
    {
        var shark = new GameObject("Shark");
        var body = new GameObject("Body", shark).Add<MeshRenderer>();
        shark.Add<Shark>();
        shark.Enter();
        Assert.True(body.Enabled);
        GameSettingsManager.phobiaModeActive = true;
        Assert.False(body.Enabled);
        GameSettingsManager.phobiaModeActive = false;
        Assert.True(body.Enabled);
    }

    [Fact]
    public void Gulls_fly_to_another_outpost_and_are_gone()
    {
        var gull = new Template("Gull", static bird => bird.Add<Seagull>().speed = 20);
        var goal = Add<SeagullOutpost>(new Vector3(0, 0, 60));
        Add<SeagullOutpost>(Vector3.Zero, outpost =>
        {
            outpost.perSecondChanceOfFlight = 1.1f;
            outpost.seagullPrefab = gull;
            outpost.destinations = [goal];
        });
        stage.Run(10);
        var birds = new List<Seagull>();
        stage.World.FindAll(birds);
        Assert.InRange(birds.Count, 2, 4);
    }
}
