using Vorax.Content;
using Vorax.Content.Enemies;
using Lying = Vorax.Content.Match.Pickups;

namespace Vorax.Tests;

public sealed class HordeTests : IDisposable
{
    private readonly TestArena arena = new();

    public HordeTests() => arena.World.Create("Spawner").Add<SpawnManager>().spawnBounds = new Bounds(Vector3.Zero, new Vector3(200));

    public void Dispose() => arena.Dispose();

    [Fact]
    public void A_brain_and_its_children_live_and_die_together()
    {
        var brain = TestArena.Spawn<VoraxBrain>(BrainTemplates.Brain);
        arena.Run(1);
        Assert.Equal(12, brain.remainingChildren);
        Assert.Equal(13, arena.Registry.enemies.Count);
        brain.playerEntity!.Kill(null, DamageTypes.Projectile);
        Assert.All(arena.Registry.enemies, static enemy => Assert.False(enemy.isAlive));

        arena.Run(1);
        brain = TestArena.Spawn<VoraxBrain>(BrainTemplates.Brain);
        arena.Run(1);
        var children = arena.Registry.enemies.OfType<VoraxMissile>().ToList();
        children[0].Despawn(silent: true);
        Assert.Equal(11, brain.remainingChildren);
        foreach (var child in children[1..^1])
            child.Kill(null, DamageTypes.Projectile);
        Assert.True(brain.playerEntity!.isAlive);
        children[^1].Kill(null, DamageTypes.Projectile);
        Assert.False(brain.playerEntity.isAlive);
    }

    [Theory]
    [InlineData(20, 5)]
    [InlineData(4, 20)]
    public void The_last_of_a_wave_come_to_a_player_without_flying_into_each_other(float apart, float secondsInOnePlace)
    {
        var player = Somebody.Add(arena.World, Vector3.Zero);
        var targets = Enumerable.Range(0, 5)
            .Select(place => TestArena.Spawn<GrappleEnemy>(TrainingTargetTemplate.Template, new Vector3(apart * place, 100, 0)))
            .ToList();
        for (int turn = 0; turn < 6; turn++)
        {
            player.Position = new Vector3(turn % 2 * 200, 100, 200);
            arena.Run(secondsInOnePlace);
        }
        Assert.All(targets, target => Assert.InRange(Vector3.Distance(target.Position, player.Position), 0, 100));
        Assert.All(targets, target => Assert.All(
            targets.Where(other => other != target), other => Assert.True(Vector3.Distance(target.Position, other.Position) > 4)));
    }

    [Fact]
    public void Guards_of_a_brain_hunt_and_shoot_whoever_comes_near()
    {
        TestArena.Spawn<VoraxBrain>(BrainTemplates.GuardedBrain, new Vector3(0, 100, 0));
        var target = TestArena.Spawn<GrappleEnemy>(TrainingTargetTemplate.Template, new Vector3(0, 100, 250));
        arena.Run(2);
        var guards = arena.Registry.enemies.OfType<VoraxGrunt>().ToList();
        int shots = 0;
        foreach (var guard in guards)
        {
            guard.target = target;
            guard.rangedAttackController!.gun!.onFire.Add(() => shots++);
        }
        arena.Run(3);
        Assert.Equal(0, shots);
        target.Position = new Vector3(0, 100, 70);
        arena.Run(5);
        Assert.Contains(guards, static guard => guard.voraxGruntState == VoraxGruntStates.Chase);
        Assert.NotEqual(0, shots);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Guards_follow_nobody_who_is_no_longer_their_target(bool hasAnother)
    {
        TestArena.Spawn<VoraxBrain>(BrainTemplates.GuardedBrain, new Vector3(0, 100, 0));
        var target = TestArena.Spawn<GrappleEnemy>(TrainingTargetTemplate.Template, new Vector3(0, 100, 50));
        var other = TestArena.Spawn<GrappleEnemy>(TrainingTargetTemplate.Template, new Vector3(0, 100, -400));
        arena.Run(2);
        var guards = arena.Registry.enemies.OfType<VoraxGrunt>().ToList();
        guards.ForEach(guard => guard.target = target);
        arena.Run(3);
        guards.ForEach(guard => guard.target = hasAnother ? other : null);
        target.Position = new Vector3(0, 100, 300);
        arena.Run(6);
        Assert.All(guards, static guard => Assert.Equal(VoraxGruntStates.Vorax, guard.voraxGruntState));
        Assert.All(guards, guard => Assert.InRange(Vector3.Distance(guard.Position, new Vector3(0, 100, 0)), 0, 80));
    }

    [Fact]
    public void Filling_the_pools_lets_no_child_of_a_brain_loose()
    {
        SimplePool.Preload(BrainTemplates.Brain, 2);
        arena.Run(0.5f);
        Assert.Empty(arena.Registry.enemies);
    }

    [Fact]
    public void Whoever_is_near_two_mechanics_rages_until_he_has_left_both()
    {
        var left = TestArena.Spawn<Mechanic>(MechanicTemplate.Template, new Vector3(-30, 0, 0));
        var right = TestArena.Spawn<Mechanic>(MechanicTemplate.Template, new Vector3(30, 0, 0));
        var grunt = TestArena.Spawn<Grunt>(GruntTemplates.Grunt);
        arena.Run(0.9f);
        foreach (var enemy in (EnemyAI[])[left, right, grunt])
            enemy.Stop();
        arena.Run(0.1f);
        Assert.Equal(2, grunt.buffs.Count);
        Assert.Equal(2.5f, grunt.rangedAttackController!.attackSpeedMultiplier);
        left.Kill(null, DamageTypes.Projectile);
        Assert.Equal(2.5f, grunt.rangedAttackController.attackSpeedMultiplier);
        grunt.Position = new Vector3(0, 90, 0);
        arena.Run(0.1f);
        Assert.Empty(grunt.buffs);
        Assert.Equal(1, grunt.rangedAttackController.attackSpeedMultiplier);
        Assert.Empty(right.buffedEntities);
    }

    [Fact]
    public void The_eater_takes_the_nearest_shard_and_turns_to_the_next_when_it_is_gone()
    {
        var near = SimplePool.Spawn(Lying.Shard, new Vector3(0, 0, 40), Quaternion.Identity).Get<ShardPickup>()!;
        var far = SimplePool.Spawn(Lying.Shard, new Vector3(0, 0, -45), Quaternion.Identity).Get<ShardPickup>()!;
        var eater = TestArena.Spawn<PointEaterEnemy>(PointEaterTemplate.Template);
        arena.Run(1);
        Assert.True(Vector3.Distance(eater.Position, near.Position) < 40);
        near.Kill();
        arena.Run(5);
        Assert.False(far.isInitialized);
        Assert.Equal(PointEaterStates.MovingNearby, eater.pointEaterState);
        SimplePool.Spawn(Lying.Shard, new Vector3(0, 30, 0), Quaternion.Identity);
        Assert.Equal(PointEaterStates.MovingToPickup, eater.pointEaterState);
    }

    [Fact]
    public void Mechanics_on_their_way_to_the_same_flock_do_not_become_one()
    {
        TestArena.Spawn<GrappleEnemy>(TrainingTargetTemplate.Template, new Vector3(0, 0, 90));
        var mechanics = Enumerable.Range(0, 2).Select(static i => TestArena.Spawn<Mechanic>(MechanicTemplate.Template, new Vector3(2 * i, 0, -20))).ToList();
        arena.Run(12);
        Assert.True(Vector3.Distance(mechanics[0].Position, mechanics[1].Position) > 5);
    }

    [Fact]
    public void Eaters_that_want_the_same_shard_do_not_become_one()
    {
        SimplePool.Spawn(Lying.Shard, new Vector3(0, 0, 60), Quaternion.Identity);
        var eaters = Enumerable.Range(0, 2).Select(static i => TestArena.Spawn<PointEaterEnemy>(PointEaterTemplate.Template, new Vector3(3 * i, 0, 0))).ToList();
        while (eaters.TrueForAll(static eater => eater.pointEaterState != PointEaterStates.EatingPickup))
            arena.Run(0.1f);
        Assert.True(Vector3.Distance(eaters[0].Position, eaters[1].Position) > 2);
    }

    [Fact]
    public void A_ram_flies_on_past_whoever_has_stepped_aside()
    {
        var target = TestArena.Spawn<GrappleEnemy>(TrainingTargetTemplate.Template, new Vector3(0, 0, 40));
        var ram = TestArena.Spawn<RamEnemy>(RamTemplate.Template);
        float cruising = ram.movementController!.movementSettings.moveSpeed;
        ram.target = target;
        for (int frames = 0; ram.ramEnemyState != RamEnemyStates.Ram && frames < 600; frames++)
            arena.World.Frame(1 / 60f);
        var (start, way) = (ram.Position, ram.Object.Forward);
        target.Position = new Vector3(60, 0, 0);
        while (ram.ramEnemyState == RamEnemyStates.Ram)
            arena.World.Frame(1 / 60f);
        float flown = Vector3.Dot(ram.Position - start, way);
        Assert.InRange(flown, ram.ramDistance - 10, ram.ramDistance + 5);
        Assert.Equal(cruising, ram.movementController.movementSettings.moveSpeed);
    }

    [Fact]
    public void Who_dashes_is_heard_while_he_takes_aim()
    {
        var target = TestArena.Spawn<GrappleEnemy>(TrainingTargetTemplate.Template, new Vector3(0, 0, 40));
        DashingEnemy[] hunters = [TestArena.Spawn<RamEnemy>(RamTemplate.Template), TestArena.Spawn<StingerEnemy>(StingerTemplate.Template, new Vector3(30, 0, 0))];
        var heard = new HashSet<DashingEnemy>();
        arena.World.Sound.Posted += (_, on) => heard.UnionWith(hunters.Where(hunter => hunter.Object == on && hunter.warning == AttackSteps.Aims));
        foreach (var hunter in hunters)
            hunter.target = target;
        arena.Run(5);
        Assert.Equal(hunters.Length, heard.Count);
    }

    [Fact]
    public void A_ram_that_is_shot_as_it_draws_back_falls_silent()
    {
        GameContent.Register(arena.World);
        var ram = TestArena.Spawn<RamEnemy>(RamTemplate.Template);
        ram.target = TestArena.Spawn<GrappleEnemy>(TrainingTargetTemplate.Template, new Vector3(0, 0, 40));
        arena.Run(0.8f);
        Assert.True(arena.World.Sound.IsPlaying("Enemy_Ram_Draw"));
        ram.Kill(null, DamageTypes.Projectile);
        arena.Run(0.1f);
        Assert.False(arena.World.Sound.IsPlaying("Enemy_Ram_Draw"));
    }

    [Fact]
    public void Only_a_leader_with_room_is_followed_and_nobody_counts_twice()
    {
        var leader = TestArena.Spawn<SquadGrunt>(ZoidTemplate.Leader);
        var followers = Enumerable.Range(0, 8).Select(i => TestArena.Spawn<SquadGrunt>(ZoidTemplate.Follower, new Vector3(i * 5, 10, 0))).ToList();
        arena.Run(2);
        Assert.Equal(6, leader.followers);
        var member = followers.First(follower => follower.leader == leader);
        member.Kill(null, DamageTypes.Projectile);
        arena.Run(1);
        Assert.Equal(5, leader.followers);
        followers.First(follower => follower.isAlive && follower.leader == leader).Despawn(silent: true);
        Assert.Equal(4, leader.followers);
        Assert.Equal(0, arena.World.Faults);
    }

    [Fact]
    public void Who_has_lost_his_leader_and_found_no_other_joins_the_next_that_comes()
    {
        var target = TestArena.Spawn<GrappleEnemy>(TrainingTargetTemplate.Template, new Vector3(0, 0, 90));
        var leader = TestArena.Spawn<SquadGrunt>(ZoidTemplate.Leader);
        var follower = TestArena.Spawn<SquadGrunt>(ZoidTemplate.Follower, new Vector3(0, 10, 0));
        arena.Run(3);
        follower.target = target;
        Assert.Equal(leader, follower.leader);
        leader.activeShield!.Kill(null, DamageTypes.Other);
        leader.Kill(null, DamageTypes.Projectile);
        arena.Run(20);
        Assert.Null(follower.leader);
        var next = TestArena.Spawn<SquadGrunt>(ZoidTemplate.Leader, new Vector3(0, 0, 30));
        arena.Run(8);
        Assert.Equal(next, follower.leader);
    }
}
