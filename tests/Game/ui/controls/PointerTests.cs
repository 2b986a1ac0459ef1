using Vorax.Content.Enemies;

namespace Vorax.Tests;

public class PointerTests : IDisposable
{
    private static readonly Template Pointer = new("Pointer", static pointer =>
        pointer.Add<PointOfInterestIndicator>().meshRenderer = new GameObject("Arrow", pointer).Add<MeshRenderer>());

    private readonly MenuStand stand = new();

    public void Dispose() => stand.Dispose();

    [Theory]
    [InlineData(0, 0, 100, false)]
    [InlineData(60, 0, 100, false)]   // seen at the side
    [InlineData(0, 90, 100, true)]    // above the picture
    [InlineData(1, 0, -100, true)]    // behind
    public void Pickups_out_of_the_picture_get_a_pointer_that_is_never_too_small(float x, float y, float z, bool expected)
    {
        var manager = Begin();
        var thing = Place(manager, new Vector3(x, y, z), PointOfInterest.PointOfInterestType.Pickup);
        stand.Run(1);
        var pointer = manager.indicators[0];
        Assert.Equal(expected, pointer.Object.ActiveSelf);
        if (expected)
            Assert.InRange(pointer.Object.LocalScale.X, 0.5f, 1);
        thing.Destroy();
        stand.Run(2);
        Assert.False(pointer.Object.Active);
    }

    [Fact]
    public void Enemies_in_one_direction_share_the_pointer_of_the_nearest()
    {
        var manager = Begin();
        for (int i = 0; i < 30; i++)
            Place(manager, new Vector3(20 + i * 0.3f, 0, -130 + i), PointOfInterest.PointOfInterestType.Bot);
        Place(manager, new Vector3(-20, 0, -60), PointOfInterest.PointOfInterestType.Bot);
        stand.Run(1);
        float[] told = [.. manager.indicators.Where(static pointer => pointer.Object.ActiveSelf).Select(static pointer => pointer.distance).Order()];
        Assert.Equal(2, told.Length);
        Assert.InRange(told[0], 60, 65);
        Assert.InRange(told[1], 100, 107);
    }

    [Fact]
    public void The_last_enemy_is_marked_where_he_is_seen()
    {
        var manager = Begin();
        var thing = Place(manager, new Vector3(10, 5, 140), PointOfInterest.PointOfInterestType.Bot);
        stand.Run(1);
        var eye = stand.Player.hmdCamera;
        var (mark, enemy) = (eye.WorldToViewport(manager.indicators[0].Position), eye.WorldToViewport(thing.Position));
        Assert.True(manager.indicators[0].Object.ActiveSelf);
        Assert.Equal(enemy.X, mark.X, 0.01f);
        Assert.InRange(mark.Y - enemy.Y, 0.005f, 0.06f);
    }

    [Fact]
    public void A_mark_in_the_picture_takes_no_pointer_from_who_is_out_of_it()
    {
        var manager = Begin();
        Place(manager, new Vector3(10, 0, 60), PointOfInterest.PointOfInterestType.Bot);
        Place(manager, new Vector3(90, 0, -60), PointOfInterest.PointOfInterestType.Bot);
        stand.Run(1);
        Assert.All(manager.indicators, static pointer => Assert.True(pointer.Object.ActiveSelf));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_goal_has_its_pointer_however_many_enemies_are_nearer(bool isGoal)
    {
        var manager = Begin();
        manager.mostPointers = 2;
        foreach (float side in (float[])[-60, 0, 60])
            Place(manager, new Vector3(side, 50, -40), PointOfInterest.PointOfInterestType.Bot);
        Place(manager, new Vector3(0, -10, -400), PointOfInterest.PointOfInterestType.Pickup).Get<PointOfInterest>()!.isGoal = isGoal;
        stand.Run(1);
        var shown = manager.indicators.Where(static pointer => pointer.Object.ActiveSelf).ToList();
        Assert.Equal(isGoal ? 3 : 2, shown.Count);
        Assert.Equal(isGoal, shown.Exists(static pointer => pointer.pointOfInterest!.isGoal));
    }

    /// <param name="shotBefore">Of a first run, whose rest was sent away; none: it is the first.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void Whoever_has_shot_the_first_of_a_stream_still_finds_its_last(int shotBefore)
    {
        var manager = Begin();
        var line = new SplinePoint[] { new Vector3(0, 0, -100), new Vector3(0, 0, -400) };
        var stream = TestArena.Spawn<VoraxEnemy>(StreamTemplates.Make("Pointed stream", line, TracerTemplates.Tracer, explosive: null, count: 12));
        AwaitUnits();
        if (shotBefore > 0)
        {
            Shoot(shotBefore);
            stream.DespawnVoraxUnits();
            stream.SpawnUnits(force: false, prewarm: false);
            AwaitUnits();
        }
        Shoot(11);
        stand.Run(1);
        var last = Assert.Single(stream.activeVoraxUnits);
        Assert.Contains(manager.indicators, pointer => pointer.Object.ActiveSelf && pointer.pointOfInterest == last.mark);

        void AwaitUnits()
        {
            for (int i = 0; i < 300 && stream.voraxUnitsActive < 12; i++)
                stand.Run(1);
        }

        void Shoot(int count)
        {
            foreach (var unit in stream.activeVoraxUnits.OrderBy(static unit => unit.number).Take(count).ToList())
                unit.Kill(null, DamageTypes.Projectile);
        }
    }

    private PointOfInterestIndicatorManager Begin()
    {
        stand.BeginMatch();
        var manager = stand.World.Create("Pointers").Add<PointOfInterestIndicatorManager>();
        manager.botIndicatorPrefab = manager.pickupIndicatorPrefab = Pointer;
        return manager;
    }

    private GameObject Place(PointOfInterestIndicatorManager manager, Vector3 fromEye, PointOfInterest.PointOfInterestType type)
    {
        var thing = stand.World.Create("Thing");
        thing.Position = stand.Player.hmdCamera.Object.TransformPoint(fromEye);
        var mark = thing.Add<PointOfInterest>();
        mark.type = type;
        manager.AddPointOfInterest(mark);
        return thing;
    }
}
