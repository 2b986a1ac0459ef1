using Vorax.Content.Enemies;
using Vorax.Content.Weapons;

namespace Vorax.Tests;

/// <summary>Lightning that leaps on, beams that burn, and shots that go through everything.</summary>
public class BeamTests : IDisposable
{
    private static readonly Template Lightning = new("Lightning", static root => root.Add<ChainProjectile>().layerMask = Layers.Mask(Layers.Enemy));

    private static readonly Template Beam = new("Beam", static root =>
    {
        root.Add<Body>().Kinematic = true;
        var beam = root.Add<LaserProjectile>();
        beam.damageLayerMask = Layers.Mask(Layers.Enemy);
        beam.laserContainer = new GameObject("Beam", root);
        var felt = beam.laserContainer.Add<BoxCollider>();
        felt.IsTrigger = true;
        felt.Center = new Vector3(0, 0, 0.5f);
    });

    private readonly TestArena arena = new();

    public void Dispose() => arena.Dispose();

    private GrappleEnemy Target(Vector3 place)
    {
        var target = TestArena.Spawn<GrappleEnemy>(TrainingTargetTemplate.Template, place);
        target.healthMax = 1000;
        arena.Run(0.02f);
        return target;
    }

    [Fact]
    public void Lightning_runs_through_ten_enemies_and_never_through_eleven()
    {
        var crowd = Enumerable.Range(0, 30).Select(i => Target(new Vector3(i % 6 * 5, i / 6 * 5, 60))).ToList();
        arena.Run(1);
        foreach (var enemy in crowd)
            enemy.health = 1000;
        var lightning = TestArena.Spawn<ChainProjectile>(Lightning);
        arena.Run(0.99f);
        Assert.Equal(10, lightning.targets.Count);
        Assert.Equal(10, lightning.targets.Distinct().Count());
        // Ten links at ten blows a second, 5 of damage each.
        Assert.InRange(crowd.Sum(static enemy => 1000 - enemy.health), 9 * 50, 10 * 50);
        Assert.Equal(10, crowd.Count(static enemy => enemy.health < 1000));
    }

    [Theory]
    [InlineData(4, true)]
    [InlineData(6.5f, true)]
    [InlineData(20, false)]
    public void Lightning_finds_what_lies_near_its_way_and_holds_it_while_the_aim_is_near(float aside, bool finds)
    {
        Target(new Vector3(aside, 0, 50));
        arena.Run(1);
        var lightning = TestArena.Spawn<ChainProjectile>(Lightning);
        Assert.Equal(finds, lightning.hasTarget);
        if (!finds)
            return;
        lightning.Rotation = Maths.Euler(0, -5, 0);
        arena.Run(0.1f);
        Assert.True(lightning.hasTarget);
        lightning.Rotation = Maths.Euler(0, -25, 0);
        arena.Run(0.1f);
        Assert.False(lightning.hasTarget);
    }

    [Theory]
    [InlineData(0, 3)]
    [InlineData(0.5f, 6)]
    [InlineData(1, 10)]
    public void A_beam_burns_at_once_and_again_while_somebody_is_in_it(float charge, float blow)
    {
        var target = Target(new Vector3(0, 0, 50));
        arena.Run(1);
        target.health = 1000;
        var beam = TestArena.Spawn<LaserProjectile>(Beam);
        beam.chargeAmount = charge;
        beam.SetLength(100);
        arena.Run(0.05f);
        Assert.Equal(1000 - blow, target.health);
        arena.Run(0.6f);
        Assert.Equal(1000 - 3 * blow, target.health);
        beam.laserActive = false;
        arena.Run(1);
        Assert.Equal(1000 - 3 * blow, target.health);
    }
}
