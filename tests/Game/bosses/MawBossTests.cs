using Vorax.Content.Bosses;
using Vorax.Content.Match;
using Difficulty = Vorax.LevelSettings.Difficulty;

namespace Vorax.Tests;

/// <summary>The maw of the campaign in a match, without its volcano.</summary>
public sealed class MawBossTests : IDisposable
{
    private static readonly Template Template = BossCatalogue.All.Single(static kind => kind.Name == "maw").Level.bossSpawnDefinition!.entityPrefab!;

    private static readonly Template Sent = new("Sent", static root => root.Add<GrappleEnemy>());

    private readonly MenuStand stand = new();

    // Who tries again sees no entrance.
    public MawBossTests() => LevelSettings.levelLoadedAsRetry = true;

    public void Dispose()
    {
        Assert.Equal(0, stand.World.Faults);
        LevelSettings.levelLoadedAsRetry = false;
        LevelSettings.difficulty = Difficulty.Normal;
        stand.Dispose();
    }

    private static EntityManager Registry => EntityManager.Instance!;

    private MawBoss Begin(Difficulty difficulty = Difficulty.Normal, Action<MawBoss>? change = null)
    {
        LevelSettings.difficulty = difficulty;
        stand.BeginMatch();
        StepAside();
        var template = change is null ? Template : new Template("Changed maw", root =>
        {
            var made = Template.Build();
            made.SetParent(root);
            change(made.Get<MawBoss>()!);
        });
        var boss = SimplePool.Spawn(template).GetInChildren<MawBoss>()!;
        stand.RunSeconds(5.5f);
        return boss;
    }

    private void Hit(GrappleEnemy victim, float damage) => victim.Damage(stand.Player, DamageTypes.Projectile, damage);

    private void ShootDown(MawBossTentacle tentacle)
    {
        foreach (var gland in tentacle.weakpointMonitor!.remainingWeakPoints.ToArray())
            Hit(gland, gland.health);
    }

    private void StepAside()
    {
        stand.Player.StopPlayerImmediate();
        stand.Player.Position = new Vector3(0, 120, -300);
    }

    private void OpenMouth(MawBoss boss)
    {
        StepAside();
        boss.tentacles.ForEach(ShootDown);
        stand.RunSeconds(0.5f);
    }

    private void FlyIn(MawBoss boss)
    {
        OpenMouth(boss);
        stand.Player.StartPlayerWithVelocity(Vector3.Zero);
        stand.Player.Position = new Vector3(0, 120, 0);
        stand.RunSeconds(0.5f);
    }

    [Fact]
    public void Its_arms_guard_the_way_in_and_each_visit_costs_its_brain_a_third()
    {
        var boss = Begin();
        var home = SpawnManager.Instance!.playerRespawnFallbackTransform;
        Hit(boss.brain!, 30);
        Assert.Equal(1, boss.brain!.normalizedHealth);
        Assert.All(boss.tentacles, static tentacle => Assert.False(tentacle.incapacitated));
        foreach (var tentacle in boss.tentacles.Skip(1))
            ShootDown(tentacle);
        Assert.Null(boss.portalZonePortal);

        for (int visit = 1; visit <= 2; visit++)
        {
            FlyIn(boss);
            Assert.True(boss.isPlayerInPortalZone);
            Assert.InRange(stand.Player.Position.Y, -700, -400);
            Assert.NotSame(home, SpawnManager.Instance.playerRespawnFallbackTransform);
            boss.brain.activeShield!.Kill(null, DamageTypes.Other);
            Hit(boss.brain, boss.brain.healthMax / 3 - 1);
            Assert.False(boss.brain.invulnerable);
            Hit(boss.brain, 15);
            Hit(boss.brain, 50);
            Assert.Equal(boss.brain.healthMax * (3 - visit) / 3 - visit, boss.brain.health, 0.01f);
            stand.RunSeconds(1);
            Assert.False(boss.isPlayerInPortalZone);
            Assert.InRange(stand.Player.Position.Y, 40, 200);
            Assert.Same(home, SpawnManager.Instance.playerRespawnFallbackTransform);
            Assert.Equal(visit, Registry.gunPickups.Count);
            stand.RunSeconds(5);
            Assert.All(boss.tentacles, static tentacle => Assert.Equal(2, tentacle.weakpointMonitor!.remainingWeakPointCount));
        }

        FlyIn(boss);
        Hit(boss.brain, boss.brain.health);
        Hit(boss.brain, 10);
        Assert.Equal(GameManager.GameCompleteCondition.BossKilled, GameManager.Instance!.gameSessionInfo.gameCompleteState);
        Assert.Contains(boss, Registry.enemies);
        stand.RunSeconds(5);
        Assert.Empty(Registry.enemies);
    }

    /// <summary>However fast somebody changes sides.</summary>
    [Fact]
    public void Its_arms_sweep_and_never_leap()
    {
        var boss = Begin();
        var claws = boss.tentacles.ConvertAll(static arm => arm.tentacleMovementController!.clawTransform!);
        float fastest = 0;
        for (int i = 0; i < 3700; i++)
        {
            if (i % 90 == 0)
                stand.Player.Position = Vector3.Transform(Vector3.UnitZ * 260, Maths.Euler(0, i * 1.7f, 0)) + new Vector3(0, i % 180, 0);
            var before = claws.ConvertAll(static claw => claw.Position);
            stand.Run(1);
            fastest = Math.Max(fastest, claws.Zip(before, static (claw, place) => Vector3.Distance(claw.Position, place)).Max());
        }
        Assert.InRange(fastest, 0.1f, 15);
    }

    /// <summary>Whoever takes his time on Easy may.</summary>
    [Theory]
    [InlineData(Difficulty.Easy, 40, true)]
    [InlineData(Difficulty.Normal, 19, true)]
    [InlineData(Difficulty.Normal, 21, false)]
    [InlineData(Difficulty.Hard, 14, true)]
    [InlineData(Difficulty.Hard, 16, false)]
    public void It_spits_out_who_stays_too_long(Difficulty difficulty, float seconds, bool isStillInside)
    {
        var boss = Begin(difficulty);
        FlyIn(boss);
        stand.RunSeconds(seconds - 0.5f);
        Assert.Equal(isStillInside, boss.isPlayerInPortalZone);
    }

    /// <summary>Whoever shoots its arms as they grow, and its brain as soon as he sees it, has soon won.</summary>
    [Fact]
    public void It_never_keeps_who_is_faster_than_its_arms()
    {
        var boss = Begin(Difficulty.Easy);
        var brain = boss.brain!;
        float idle = 0;
        var fallen = new HashSet<MawBossTentacle>();
        boss.onMawBossZoneEnter.Add(() => Assert.Equal(boss.tentacles.Count, fallen.Count));
        boss.onMawBossZoneExit.Add(fallen.Clear);
        for (int i = 0; i < 60 * 60 && GameManager.Instance!.isActive; i++)
        {
            foreach (var tentacle in boss.tentacles.Where(static one => !one.incapacitated))
            {
                fallen.Add(tentacle);
                ShootDown(tentacle);
            }
            stand.Player.Position = stand.Player.Position.Y < -300 ? brain.Position + 30 * Vector3.UnitZ : new Vector3(0, 120, 0);
            brain.activeShield.OrNone()?.Kill(null, DamageTypes.Other);
            Hit(brain, 1);
            stand.Run(1);
            idle = boss.isPlayerInPortalZone && brain.invulnerable ? idle + 1 / 60f : 0;
            Assert.True(idle < 3, $"It holds him with {brain.health} left.");
        }
        Assert.False(GameManager.Instance!.isActive);
    }

    [Fact]
    public void Its_brain_charges_some_lanterns_for_a_while()
    {
        var points = Enumerable.Range(0, 8).Select(static _ => new GameObject("Lantern").Add<HookPoint>()).ToList();
        points.ForEach(static point => point.Object.Enter());
        var boss = Begin();
        boss.portalZoneHookPoints = points;
        FlyIn(boss);
        int Charged() => points.Count(static point => point.electrified);
        Assert.Equal(6, Charged());
        stand.RunSeconds(9);
        Assert.Equal(6, Charged());
        stand.RunSeconds(1.5f);
        Assert.Equal(0, Charged());
        stand.RunSeconds(1.5f);
        Assert.Equal(6, Charged());
        boss.returnPortal!.WarpPlayer(stand.Player);
        Assert.Equal(0, Charged());
    }

    [Theory]
    [InlineData(Difficulty.Easy, 6)]
    [InlineData(Difficulty.Normal, 10)]
    [InlineData(Difficulty.Hard, 13)]
    public void It_breathes_in_for_a_while_and_lets_go_when_it_is_stopped(Difficulty difficulty, float seconds)
    {
        var boss = Begin(difficulty);
        int completed = 0;
        boss.StopCycleAttack();
        boss.ChangeAIState(new VacuumAttackState(boss, () => completed++));
        stand.RunSeconds(seconds - 0.2f);
        Assert.Equal((0, true), (completed, boss.vacuumForceField!.Active));
        stand.RunSeconds(0.4f);
        Assert.Equal((1, false), (completed, boss.vacuumForceField.Active));

        boss.ChangeAIState(new VacuumAttackState(boss, () => completed++));
        stand.RunSeconds(1);
        boss.Idle();
        Assert.Equal((1, false), (completed, boss.vacuumForceField.Active));
    }

    [Fact]
    public void Who_flies_about_its_brain_leaves_before_it_has_sunk()
    {
        var boss = Begin();
        OpenMouth(boss);
        stand.RunSeconds(3);
        Assert.Contains(Registry.enemies, static enemy => enemy is VoraxUnit);
        LevelSettings.levelLoadedAsRetry = false;
        boss.Despawn(silent: false);
        stand.RunSeconds(1);
        Assert.Equal(PlayerEntity.LifeCycleState.Deactivating, boss.lifeCycleState);
        Assert.DoesNotContain(Registry.enemies, static enemy => enemy is VoraxUnit);
    }

    [Fact]
    public void An_arm_that_is_shot_down_while_it_grows_sinks_from_where_it_is()
    {
        var arm = Begin().tentacles[0];
        var root = arm.tentacleMovementController.boneTransforms[0];
        arm.Incapacitate();
        stand.RunSeconds(2);
        arm.Spawn(null);
        stand.RunSeconds(0.6f);
        float height = root.LocalPosition.Y;
        arm.Incapacitate();
        stand.RunSeconds(0.2f);
        Assert.InRange(root.LocalPosition.Y, height - 60, height - 10);
    }

    [Fact]
    public void An_arm_that_is_down_hears_nothing_until_it_grows_again()
    {
        var boss = Begin();
        var tentacle = boss.tentacles[0];
        int times = 0;
        tentacle.OnIncapacitated += _ => times++;
        Hit(tentacle, 100);
        Assert.True(tentacle.isAlive);
        ShootDown(tentacle);
        tentacle.Incapacitate();
        tentacle.Laser(0);
        tentacle.Idle();
        stand.RunSeconds(3);
        var root = tentacle.tentacleMovementController.boneTransforms[0];
        Assert.Equal((1, true), (times, root.LocalPosition.Y < -100));

        // An attack that begins meanwhile must wait until it stands.
        tentacle.Spawn(tentacle.Idle);
        stand.RunSeconds(0.5f);
        tentacle.Laser(0);
        Assert.True(root.LocalPosition.Y < -10);
        stand.RunSeconds(1.5f);
        Assert.Equal((false, 0), (tentacle.incapacitated, root.LocalPosition.Y));
        stand.RunSeconds(1);
        Assert.Equal((byte)MawTentacleActivities.Laser, tentacle.activity.What);
    }

    [Fact]
    public void Who_flies_into_an_arm_is_thrown_off_it()
    {
        var boss = Begin();
        boss.StopCycleAttack();
        var flesh = boss.tentacles[0].tentacleMovementController.boneTransforms[2];
        var outwards = Maths.NormalizeSafely(flesh.Position with { Y = 0 });
        stand.Player.Position = flesh.Position + outwards * 40;
        stand.Player.StartPlayerWithVelocity(outwards * -60);
        stand.RunSeconds(1);
        Assert.True(Vector3.Dot(stand.Player.Position - flesh.Position, outwards) > 5);
    }

    /// <summary>Or it would drag him into the lava.</summary>
    [Fact]
    public void An_arm_that_goes_down_lets_go_of_who_hangs_on_it()
    {
        var boss = Begin();
        var bone = boss.tentacles[0].tentacleMovementController.boneTransforms[6];
        var flesh = bone.Children.First(static part => part.Layer == Layers.Enemy).Get<Body>()!;
        var hand = stand.Player.handRight;
        hand.activeGrappleGun!.FireGrapple(bone.Position, silent: true, flesh);
        ShootDown(boss.tentacles[1]);
        Assert.True(hand.isHooked);
        ShootDown(boss.tentacles[0]);
        Assert.False(hand.isHooked);
    }

    /// <summary>With what is there, it goes on.</summary>
    [Fact]
    public void A_maw_with_two_arms_and_no_minions_fights_all_the_same()
    {
        var boss = Begin(change: static maw =>
        {
            maw.tentacleSpawnPositions.RemoveRange(2, maw.tentacleSpawnPositions.Count - 2);
            maw.minionSpawnWaves.Clear();
        });
        bool isOver = false;
        boss.StopCycleAttack();
        boss.ChangeAIState(new FlamethrowerAttackState(boss, () => isOver = true));
        stand.RunSeconds(2);
        Assert.All(boss.tentacles, static tentacle => Assert.True(tentacle.claw!.flamethrowerParticles!.IsPlaying));
        stand.RunSeconds(3.2f);
        Assert.True(isOver);
        OpenMouth(boss);
        Assert.NotNull(boss.portalZonePortal);
    }

    /// <summary>Attacks that a maw may be told to make, though its own cycle never does.</summary>
    [Fact]
    public void Waves_in_another_time_end_with_their_last_enemy_and_leave_nothing()
    {
        var boss = Begin();
        boss.StopCycleAttack();
        boss.ClearMinions();
        boss.stingerSpawnWave = WaveOf(3);
        boss.fastmoSpawns = [WaveOf(2)];
        boss.fastmoCollectionEnemySpawn = WaveOf(2);
        int completed = 0;
        foreach (var (attack, scale, count) in new (IState, float, int)[]
            {
                (new StingerAttackState(boss, () => completed++), 0.7f, 3),
                (new FastmoAttackState(boss, () => completed++), 1.5f, 2),
            })
        {
            int before = completed;
            boss.ChangeAIState(attack);
            stand.RunSeconds(2);
            var sent = Registry.enemies.Where(static enemy => enemy.Object.Name.StartsWith("Sent", StringComparison.Ordinal)).ToList();
            Assert.Equal((count, scale, before), (sent.Count, TimeManager.normalTimeScale, completed));
            sent.ForEach(static enemy => enemy.Kill(null, DamageTypes.Other));
            stand.RunSeconds(0.1f);
            Assert.Equal(before + 1, completed);
            boss.Idle();
            Assert.Equal(1, TimeManager.normalTimeScale);
        }
        Assert.True(stand.Player.grapplingAllowed);

        boss.fastmoCollectionShardSpawn = new() { spawnDefinitions = [new() { entityPrefab = Pickups.Shard, spawnCountOverride = 4 }] };
        boss.ChangeAIState(new FastmoCollectionAttackState(boss, () => completed++));
        stand.RunSeconds(0.5f);
        Assert.Equal((4, 2), (Registry.shards.Count, completed));
        boss.Idle();
        stand.RunSeconds(0.5f);
        Assert.Empty(Registry.shards);
        Assert.DoesNotContain(Registry.enemies, static enemy => enemy.Object.Name.StartsWith("Sent", StringComparison.Ordinal));
    }

    private static SpawnWaveData WaveOf(int count) => new()
    {
        spawnDefinitions = [new() { entityPrefab = Sent, spawnCountOverride = count, delayBeforeEntity = 0.2f }],
    };

    [Fact]
    public void Who_is_swallowed_as_the_match_ends_does_not_stay_in_the_dark()
    {
        var boss = Begin();
        OpenMouth(boss);
        boss.portalZonePortal!.WarpPlayer(stand.Player);
        GameManager.Instance!.EndGame(GameManager.GameCompleteCondition.PlayerKilled);
        stand.RunSeconds(1);
        Assert.Equal(0, stand.World.Drawing.Screen.Fade.A, 0.01f);
        stand.Player.Reset();
        Assert.False(stand.Player.immuneToFallThreshold);
    }

    [Fact]
    public void Who_has_won_near_the_way_back_stays_where_he_is()
    {
        var boss = Begin();
        FlyIn(boss);
        boss.brain!.Kill(stand.Player, DamageTypes.Projectile);
        boss.returnPortal!.WarpPlayer(stand.Player);
        stand.RunSeconds(1);
        Assert.True(boss.isPlayerInPortalZone);
    }

    [Fact]
    public void A_maw_that_leaves_in_the_middle_of_a_fight_opens_nothing()
    {
        var boss = Begin();
        SimplePool.Despawn(boss.Object);
        Assert.Null(boss.portalZonePortal);
    }
}
