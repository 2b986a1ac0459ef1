using Vorax.Content.Enemies;

namespace Vorax.Content.Bosses;

/// <summary>The works of the volcano.</summary>
internal static class FactoryTemplates
{
    internal const float ShieldSize = 74;
    private const float TurretRadius = 41;
    private const float WorksScale = 1.3f;
    private const float MachineScale = 1.35f;
    private const float BeamReach = 320;

    private static readonly Material Skin = BossSkin.Make();
    private static readonly Template Blast = DeathScenes.Blast("Factory blast", EnemyPalette.Tangerine, 10);
    internal static readonly Template Beam = Beams.OfEnemy("Factory beam", EnemyPalette.Tangerine, BeamReach, radius: 3, damage: 1);
    internal static readonly Template MegaBeam = Beams.OfEnemy("Factory great beam", EnemyPalette.Coral, BeamReach, radius: 5.5f, damage: 1);
    private static readonly Template Flash = Bolts.Flash("Factory flash", EnemyPalette.Violet);
    private static readonly Template Entrance = Entrances.Make("Factory entrance", EnemyPalette.Hull, seconds: 4.2f, gateScale: 4);

    /// <summary>Pours out of the hatches and flies about the player, wherever he goes.</summary>
    public static readonly Template Stream = new("Factory stream", static root =>
    {
        var path = root.Add<Spline>();
        path.SetPoints(AboutPlayer());
        var stream = root.Add<VoraxEnemy>();
        stream.spline = path;
        stream.voraxUnitPrefab = TracerTemplates.Tracer;
        stream.voraxUnitExplodingPrefab = TracerTemplates.Explosive;
        stream.spawnCount = 24;
        stream.spawnOnInitialize = false;
        stream.killOnComplete = false;
        stream.preventSpawnWaveCompletion = false;
        stream.shardDropCount = 0;
        stream.canBeBlinkedTo = false;
        stream.shieldable = false;
        stream.buffable = false;
        stream.immuneToKillSpheres = true;
    });

    public static readonly Template Boss = new("Factory boss", static root =>
    {
        root.Layer = Layers.Enemy;
        var body = root.Add<Body>();
        (body.Kinematic, body.UseGravity) = (true, false);
        root.Add<MovementController>().movementSettings = new MovementSettings
        {
            moveSpeed = 22,
            acceleration = 12,
            decelerationRange = 25,
            minimumMoveSpeed = 3,
            rotationSpeed = 1.2f,
            lookAtEnemyDirection = true,
        };
        var works = new GameObject("Works", root);
        var machine = new GameObject("Machine", root);
        var painted = new List<MeshRenderer>();
        var boss = root.Add<FactoryBoss>();
        (boss.minionContainer, boss.finalContainer) = (works, machine);
        AddWorks(boss, works, painted);
        AddMachine(boss, machine, painted);
        root.SetLayerBelow(Layers.Enemy);
        SnakeParts.AddBumper(works, 17);
        PlayerTouch.AddTo(machine, 8).Hurts();
        SnakeParts.AddColors(root, EnemyColors.Of(EnemyPalette.Tangerine), [.. painted]);
        Tune(boss);
        root.Add<PointOfInterest>();
    });

    private static void Tune(FactoryBoss boss)
    {
        boss.minionPhaseHealth = 34;
        boss.healthMax = 92;
        // There its works bear more.
        boss.additionalHardModeHealthMax = -4;
        boss.additionalHardModeMinionPhaseHealth = 3;
        boss.additionalHardModeMinionPhaseCycles = 0;
        boss.gunSpawnCount = 9;
        boss.gunSpawnRadius = TurretRadius;
        boss.gunPrefabs = [TurretTemplate.Template];
        boss.projectileShieldPrefab = Shields.DomeOf(ShieldSize);
        boss.shieldScaleOverride = 1;
        boss.diveBombShield = Shields.Bubble;
        boss.voraxEnemyPrefab = Stream;
        boss.minionPrefabsWaves =
        [
            [.. Enumerable.Repeat(GruntTemplates.Grunt, 6)],
            [.. Enumerable.Repeat(GruntTemplates.GuardedGrunt, 3), .. Enumerable.Repeat(GruntTemplates.Grunt, 4)],
            [ScorcherTemplate.Template, .. Enumerable.Repeat(GruntTemplates.Grunt, 5)],
        ];
        boss.laserProjectilePrefab = Beam;
        boss.megaLaserProjectilePrefab = MegaBeam;
        boss.points = 15_000;
        boss.shardDropCount = 0;
        boss.canTargetObjectives = false;
        boss.isAffectedByBomb = false;
        boss.canBeBlinkedTo = false;
        boss.shieldable = false;
        boss.buffable = false;
        boss.immuneToKillSpheres = true;
        boss.physicsResponseActive = false;
        boss.meleeBehaviour = MeleeBehaviour.DamageOnly;
        boss.spawnEffectPrefab = Entrance;
        boss.deathEffectPrefab = Blast;
        boss.transitionExplosionSpread = 28;
    }

    private static void AddWorks(FactoryBoss boss, GameObject works, List<MeshRenderer> painted)
    {
        const float HatchTime = 0.9f;
        works.LocalScale = new Vector3(WorksScale);
        works.Add<KeepsUpright>();
        works.Add<SphereCollider>().Radius = 19;
        painted.Add(works.Add<MeshRenderer>().Show(FactoryForms.Works, Skin));
        painted.Add(new GameObject("Furnace", works).Add<MeshRenderer>().Show(FactoryForms.Furnace, Skin));
        var gear = new GameObject("Gear", works) { LocalPosition = new(0, 8.5f, 0) };
        painted.Add(gear.Add<MeshRenderer>().Show(FactoryForms.Gear, Skin));
        gear.Add<RotationalMovement>().rotationRate = new Vector3(0, 24, 0);
        var glow = new GameObject("Glow", works);
        Halo.AddTo(glow, Halo.Of(EnemyPalette.Amber.Lit(1.8f), 62, 0.05f, isBehind: true));
        boss.voraxSpawnOverrideTransform = new GameObject("Mouth", works) { LocalPosition = new(0, 0, 18) };

        var lit = Animated.Presence(glow);
        var opening = new Clip(HatchTime).Move(lit, static _ => true);
        var closing = new Clip(HatchTime).Move(lit, static _ => false);
        for (int i = 0; i < FactoryForms.Hatches; i++)
        {
            var side = Maths.Euler(0, i * 360f / FactoryForms.Hatches, 0);
            var open = side * Maths.Euler(112, 0, 0);
            var hatch = new GameObject("Hatch", works);
            hatch.SetLocalPose(Vector3.Transform(new Vector3(0, -FactoryForms.HatchHeight / 2, FactoryForms.HatchRadius), side), side);
            painted.Add(hatch.Add<MeshRenderer>().Show(FactoryForms.Hatch, Skin));
            var turn = Animated.Rotation(hatch);
            opening.Move(turn, time => Maths.Slerp(side, open, Maths.SmoothStep(0, 1, time / HatchTime)));
            closing.Move(turn, time => Maths.Slerp(open, side, Maths.SmoothStep(0, 1, time / HatchTime)));
        }
        boss.minionAnimator = works.Add<Animator>();
        var states = boss.minionAnimator.Base;
        var shut = states.State("Shut", new Clip(0).Move(lit, static _ => false));
        var opened = states.State("Open", opening);
        var closed = states.State("Closed", closing);
        shut.To(opened).On("Open");
        shut.To(shut).On("Close");
        opened.To(closed).On("Close");
        opened.To(shut).On("Reset");
        closed.To(opened).On("Open");
        closed.To(shut).On("Reset");
        closed.To(shut).On("Close");
        shut.To(shut).On("Reset");
    }

    private static void AddMachine(FactoryBoss boss, GameObject machine, List<MeshRenderer> painted)
    {
        machine.LocalScale = new Vector3(MachineScale);
        machine.Add<SphereCollider>().Radius = 8.5f;
        painted.Add(machine.Add<MeshRenderer>().Show(FactoryForms.Machine, Skin));
        Halo.AddTo(machine, Halo.Of(EnemyPalette.Tangerine.Lit(1.2f), 34, 0.05f, isBehind: true));
        AddWings(boss, machine, painted);

        var eye = new GameObject("Eye", machine) { LocalPosition = new(0, 0, 15) };
        boss.laserGun = eye.Add<Gun>();
        boss.laserGun.gunBarrelTransforms.Add(eye);
        boss.laserGun.gunData = new() { projectileSettings = new ProjectileSettings { prefab = Beam, force = 0, cooldown = 0 } };
        boss.lockedLaser = AddAim(eye);

        var tubes = new GameObject("Tubes", machine);
        boss.missileLauncherGun = tubes.Add<Gun>();
        foreach (float side in (ReadOnlySpan<float>)[-6.6f, 6.6f])
        {
            var tube = new GameObject("Tube", tubes);
            tube.SetLocalPose(new Vector3(side, 5, 8), Maths.Euler(-30, side * 3, 0));
            boss.missileLauncherGun.gunBarrelTransforms.Add(tube);
        }
        boss.missileLauncherGun.gunData = new()
        {
            muzzleFlashPrefab = Flash,
            projectileSettings = new ProjectileSettings { prefab = WarheadMissile.Template, force = 0, cooldown = 0 },
        };
        boss.missileLauncherGun.onFire.Add(() => boss.World.Sound.Post("Enemy_Play_Laser_Shot", boss.Object));
    }

    // Swept back it hunts; raised, it stands still and shoots.
    private static void AddWings(FactoryBoss boss, GameObject machine, List<MeshRenderer> painted)
    {
        const float Unfolding = 1.4f;
        const float Change = 0.45f;
        var folded = new Clip(0);
        var unfold = new Clip(Unfolding);
        var lower = new Clip(Change);
        var raise = new Clip(Change);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            var wing = new GameObject("Wing", machine) { LocalPosition = new(side * 5, 1, -2) };
            painted.Add(wing.Add<MeshRenderer>().Show(side > 0 ? FactoryForms.RightWing : FactoryForms.LeftWing, Skin));
            var turn = Animated.Rotation(wing);
            var wrapped = Maths.Euler(0, side * 62, side * -78);
            var swept = Maths.Euler(0, side * 24, side * 6);
            var raised = Maths.Euler(0, side * -16, side * 42);
            folded.Move(turn, _ => wrapped);
            unfold.Move(turn, time => Maths.Slerp(wrapped, swept, Maths.SmoothStep(0, 1, time / Unfolding)));
            lower.Move(turn, time => Maths.Slerp(raised, swept, Maths.SmoothStep(0, 1, time / Change)));
            raise.Move(turn, time => Maths.Slerp(swept, raised, Maths.SmoothStep(0, 1, time / Change)));
        }
        boss.finalAnimator = machine.Add<Animator>();
        var states = boss.finalAnimator.Base;
        var asleep = states.State("Folded", folded);
        var awake = states.State("Unfolded", unfold);
        var flying = states.State("Lowered", lower);
        var standing = states.State("Raised", raise);
        asleep.To(asleep).On("Reset");
        asleep.To(awake).On("Phase Transition");
        awake.To(standing).On("Raise");
        // It may change its mind half-way.
        flying.To(standing, Change / 2).On("Raise");
        standing.To(flying, Change / 2).On("Lower");
    }

    private static GameObject AddAim(GameObject eye)
    {
        var aim = new GameObject("Aim", eye);
        EffectLibrary.Gather(aim, EnemyPalette.Tangerine, 10);
        var line = aim.Add<LineRenderer>();
        line.UsesWorldSpace = false;
        line.Width = Curve.Constant(0.6f);
        line.Colors = new ColorGradient(EnemyPalette.Coral.Lit(3), EnemyPalette.Coral.Lit(1.5f).WithAlpha(0.6f));
        line.SetPoints([Vector3.Zero, new Vector3(0, 0, BeamReach)]);
        aim.SetActive(false);
        return aim;
    }

    private static SplinePoint[] AboutPlayer()
    {
        const int Points = 14;
        const float Turns = 1.6f;
        var path = new SplinePoint[Points];
        for (int i = 0; i < Points; i++)
        {
            float share = i / (Points - 1f);
            var (sin, cos) = MathF.SinCos(share * Turns * MathF.Tau);
            path[i] = new Vector3(sin * 48, 10 + 16 * MathF.Sin(share * 9), cos * 48);
        }
        return path;
    }
}
