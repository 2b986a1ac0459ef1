using Vorax.Content.Enemies;

namespace Vorax.Tests;

public class HitTests : IDisposable
{
    private readonly TestArena arena = new();

    public void Dispose() => arena.Dispose();

    [Fact]
    public void A_bullet_knocks_what_an_enemy_shows_out_of_place_and_it_springs_back()
    {
        var target = TestArena.Spawn<GrappleEnemy>(TrainingTargetTemplate.Template, new Vector3(3, 2, 30));
        arena.Run(1);
        target.healthMax = 10;
        target.health = 10;
        var shooter = arena.World.Create("Gun");
        shooter.Position = new Vector3(3.5f, 2.5f, 0);
        var gun = shooter.Add<Gun>();
        gun.gunBarrelTransforms.Add(shooter);
        gun.bulletSettings = new BulletSettings { hitMask = Layers.Mask(Layers.Enemy), range = 100 };
        gun.FireBullets();
        Assert.Equal(9, target.health);

        var shown = target.physicsResponseRigidbody!.Object;
        arena.Run(0.08f);
        Assert.InRange(shown.LocalPosition.Z, 0.15f, 1.5f);
        Assert.Equal(new Vector3(3, 2, 30), target.Position);
        arena.Run(2);
        Assert.Equal(Vector3.Zero, shown.LocalPosition);
        Assert.True(target.physicsResponseRigidbody.Kinematic);
    }

    [Fact]
    public void A_hit_enemy_goes_on_facing_where_it_did()
    {
        var target = TestArena.Spawn<GrappleEnemy>(TrainingTargetTemplate.Template);
        arena.Run(1);
        target.Rotation = Maths.Euler(0, 120, 0);
        target.PushShownBody(Vector3.UnitZ, target.Position);
        Assert.Equal(0, Maths.Angle(target.Object.Forward, target.physicsResponseRigidbody!.Object.Forward), 0.1f);
    }
}
