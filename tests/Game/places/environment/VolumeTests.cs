namespace Vorax.Tests;

/// <summary>Boxes that know who is inside, and triggers that choose.</summary>
public sealed class VolumeTests : IDisposable
{
    private const float Step = 1 / 80f;

    private readonly World world = new();
    private readonly List<string> heard = [];

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(false, 5, true)]
    [InlineData(true, 5, false)]
    [InlineData(true, 4.99f, true)]
    [InlineData(false, 5.01f, false)]
    public void The_face_of_a_box_belongs_to_it_unless_only_the_ground_plan_counts(bool ignoreY, float x, bool isInside)
    {
        var volume = BoxVolume(ignoreY);
        world.Frame(Step);
        Assert.Equal(isInside, volume.Contains(new Vector3(x, ignoreY ? 900 : 0, 0)));
    }

    [Fact]
    public void Everybody_enters_and_leaves_once_and_who_is_not_watched_any_more_leaves_in_silence()
    {
        var volume = BoxVolume(ignoreY: false);
        var guest = world.Create("guest");
        var other = world.Create("other");
        world.Frame(Step);
        volume.TrackTransform(guest);
        volume.TrackTransform(guest);
        volume.TrackTransform(other);
        volume.TrackTransform(null);
        world.Frame(Step);
        world.Frame(Step);
        guest.Position = new Vector3(9, 0, 0);
        world.Frame(Step);
        volume.UntrackTransform(other);
        other.Position = new Vector3(9, 0, 0);
        world.Frame(Step);
        Assert.Equal(["in guest", "in other", "out guest"], heard);
    }

    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(0, 0.1f, false)]
    [InlineData(2, 0.9f, true)]
    [InlineData(2, 1.1f, false)]
    public void A_volume_without_form_is_its_place_grown_by_the_padding(float padding, float away, bool isInside)
    {
        var volume = world.Create("Volume").Add<TriggerVolume>();
        volume.padding = new Vector3(padding);
        world.Frame(Step);
        Assert.Equal(isInside, volume.Contains(new Vector3(away, 0, 0)));
    }

    [Theory]
    [InlineData(Layers.Player, 1)]
    [InlineData(Layers.Enemy, 0)]
    public void A_trigger_object_hears_only_of_its_layers(int layer, int times)
    {
        var gate = new GameObject("Gate");
        gate.Add<BoxCollider>().IsTrigger = true;
        var trigger = gate.Add<TriggerObject>();
        trigger.layerMask = Layers.Mask(Layers.Player);
        int count = 0;
        trigger.onTriggerEnter.Add(() => count++);
        gate.Enter();
        var guest = new GameObject("Guest") { Layer = layer, LocalPosition = new Vector3(5, 0, 0) };
        guest.Add<SphereCollider>();
        guest.Add<Body>().Kinematic = true;
        guest.Enter();
        world.Frame(Step);
        guest.Position = Vector3.Zero;
        world.Frame(Step);
        world.Frame(Step);
        Assert.Equal(times, count);
    }

    private TriggerVolume BoxVolume(bool ignoreY)
    {
        var box = new GameObject("Volume");
        box.Add<BoxCollider>().Size = new Vector3(10);
        var volume = box.Add<TriggerVolume>();
        volume.ignoreY = ignoreY;
        volume.onTransformEnter.Add(who => heard.Add($"in {who.Name}"));
        volume.onTransformExit.Add(who => heard.Add($"out {who.Name}"));
        box.Enter();
        return volume;
    }
}
