using Vorax.Content.Enemies;
using Vorax.Content.Match;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Bosses;

/// <summary>The scorcher king of the city.</summary>
internal static class LaserTemplates
{
    private const int Arms = 8;
    private const int Petals = 6;
    private const float Reach = 320;
    private const float BodyRadius = 9;
    private const float HeadRadius = 4.2f;
    private const float SparkRange = 12;

    private static readonly Material Skin = BossSkin.Make();
    private static readonly RendererColorData Colors = EnemyColors.Of(Rose);

    private static readonly Template ArmBeam = Beams.OfEnemy("Laser boss arm beam", Rose, Reach, radius: 2);
    private static readonly Template EyeBeam = Beams.OfEnemy("Laser boss eye beam", Amber, Reach, radius: 6);
    private static readonly Template ArmAim = AimLine.Make("Laser boss arm aim", Rose, width: 0.4f, light: 5, Reach);
    private static readonly Template EyeAim = AimLine.Make("Laser boss eye aim", Amber, width: 1.4f, light: 16, Reach);
    private static readonly EnemyLook SparkLook = new(BossMissiles.Rocket(1.3f, Rose), Rose);
    private static readonly Template SparkBlast = Explosions.Make("Laser boss missile blast", Rose, SparkRange, "Enemy_Missile_Explosion");

    /// <summary>As fast as a good swing.</summary>
    public static readonly Template Spark = new("Laser boss missile", static root =>
        BossMissiles.Add(root, SparkLook, SparkRange, SparkBlast, speed: 96, turning: 3.8f).lifespan = 5);

    private static readonly Template LimbBlast =
        DeathEffects.Make("Laser boss limb blast", Rose, LaserForms.Pieces, LaserForms.Crumbs, size: 3.5f);

    // Whoever stands in its way is hurt by the shield that it carries.
    internal static readonly Template RamShield = new("Laser boss ram shield", static root =>
    {
        var shield = Shields.AddBubble(root);
        (shield.healthMaxDefault, shield.healthMaxHardMode) = (13, 14);
        PlayerTouch.AddTo(root, 0.62f).Hurts(2);
    });

    private static readonly Template Entrance = Entrances.Make("Laser boss entrance", Hull, seconds: 4.6f, gateScale: 3.2f);

    public static readonly Template Boss = new("Laser boss", static root =>
    {
        root.Layer = Layers.Enemy;
        var body = root.Add<Body>();
        (body.Kinematic, body.UseGravity) = (true, false);
        var painted = new List<MeshRenderer> { new GameObject("Body", root).Add<MeshRenderer>().Show(LaserForms.Body, Skin) };
        var life = root.Add<LaserLife>();
        for (int i = 0; i < Petals; i++)
        {
            var side = Maths.Euler(0, 0, i * 360f / Petals);
            var petal = new GameObject("Petal", root) { LocalPosition = Vector3.Transform(new Vector3(0, LaserForms.Rim, 3.5f), side) };
            life.Petals.Add(petal);
            painted.Add(petal.Add<MeshRenderer>().Show(LaserForms.Petal, Skin));
        }
        SnakeParts.AddFlesh(root, BodyRadius);
        SnakeParts.AddBumper(root, BodyRadius);

        var boss = root.Add<LaserBoss>();
        AddEye(root, boss, painted);
        var arms = AddArms(root, boss, painted);
        SnakeParts.AddColors(root, Colors, [.. painted]);
        boss.animator = AddGestures(root, life, arms);
        foreach (var limb in arms.Select(static arm => arm.Head.Get<LaserBossLimb>()!))
            limb.animator = boss.animator;
        AddFlight(root);
        AddTuning(boss);
        root.Add<PointOfInterest>();
    });

    private static void AddTuning(LaserBoss boss)
    {
        boss.healthMax = 128;
        // Its arms bear twice as much there.
        boss.additionalHardModeHealth = -44;
        boss.eyeTwitchSpeed = 14;
        // One may still hang there when the next comes.
        boss.dependentPrefabsToPreload.Add(Pickups.Health);
        boss.points = 10_000;
        boss.shardDropCount = 0;
        boss.isAffectedByBomb = false;
        boss.canBeBlinkedTo = false;
        boss.immuneToKillSpheres = true;
        boss.physicsResponseActive = false;
        boss.meleeBehaviour = MeleeBehaviour.DamageOnly;
        boss.spawnEffectPrefab = Entrance;
        boss.lockedLaserPrefab = EyeAim;
        boss.laserProjectilePrefab = EyeBeam;
        boss.missilePrefab = Spark;
        boss.rammingShieldPrefab = RamShield;
        boss.limbShieldPrefab = Shields.Bubble;
        boss.weakenedStateFinishEffectPrefab = DeathScenes.Blast("Laser boss closes", Rose, 16);
        boss.deathSequenceVFXPrefab = DeathScenes.Laser("Laser boss death", Rose);
        boss.spawnDuringWallOfDeath =
            [.. Enumerable.Repeat(GruntTemplates.GuardedGrunt, 3), .. Enumerable.Repeat(GruntTemplates.Grunt, 5)];
    }

    private static void AddFlight(GameObject root) => root.Add<MovementController>().movementSettings = new MovementSettings
    {
        moveSpeed = 42,
        acceleration = 40,
        positionReachedRange = 8,
        rotationSpeed = 1.5f,
        lookAtEnemyDirection = true,
    };

    private static void AddEye(GameObject root, LaserBoss boss, List<MeshRenderer> painted)
    {
        // Its bone looks along -X.
        var socket = new GameObject("Socket", root) { LocalPosition = new(0, 0, 3), LocalRotation = Maths.LookRotation(Vector3.UnitX) };
        boss.eyeBone = new GameObject("Eye", socket);
        var ball = new GameObject("Ball", boss.eyeBone) { LocalRotation = Maths.LookRotation(-Vector3.UnitX) };
        painted.Add(ball.Add<MeshRenderer>().Show(LaserForms.Eye, Skin));
        Halo.AddTo(ball, Halo.Of(Rose.Lit(1.5f), 20, 0.05f, isBehind: true));
        boss.laserTransform = new GameObject("Beam", root) { LocalPosition = new(0, 0, 9) };
    }

    private static LaserArm[] AddArms(GameObject root, LaserBoss boss, List<MeshRenderer> painted)
    {
        // Its bone turns about X, which is ahead.
        var hub = new GameObject("Hub", root) { LocalPosition = new(0, 0, -2.5f), LocalRotation = Maths.LookRotation(-Vector3.UnitX) };
        boss.spinBone = new GameObject("Ring", hub);
        painted.Add(boss.spinBone.Add<MeshRenderer>().Show(LaserForms.Ring, Skin));
        var arms = new LaserArm[Arms];
        for (int i = 0; i < Arms; i++)
            arms[i] = AddArm(boss.spinBone, i, painted);
        return arms;
    }

    private static LaserArm AddArm(GameObject ring, int number, List<MeshRenderer> painted)
    {
        var turn = Maths.Euler(number * 360f / Arms, 0, 0);
        var root = new GameObject("Arm", ring) { LocalPosition = Vector3.Transform(new Vector3(0, -LaserForms.Rim - 1, 0), turn), LocalRotation = turn };
        var arm = root.Add<LaserArm>();
        arm.Number = number;
        arm.Upper = new GameObject("Upper", root);
        arm.Lower = new GameObject("Lower", arm.Upper) { LocalPosition = new(0, -LaserForms.UpperArm, 0) };
        painted.Add(arm.Upper.Add<MeshRenderer>().Show(LaserForms.Upper, Skin));
        painted.Add(arm.Lower.Add<MeshRenderer>().Show(LaserForms.Lower, Skin));
        arm.Head = new GameObject("Limb", arm.Lower);
        AddLimb(arm);
        return arm;
    }

    private static void AddLimb(LaserArm arm)
    {
        var head = arm.Head;
        var body = head.Add<Body>();
        // In between two steps of the physics it must stay on its arm.
        (body.Kinematic, body.UseGravity, body.Interpolate) = (true, false, false);
        var neck = new GameObject("Neck", head);
        arm.Bud = new GameObject("Bud", neck);
        arm.Claws = new GameObject("Claws", arm.Bud);
        var bud = arm.Bud.Add<MeshRenderer>().Show(LaserForms.Bud, Skin);
        var claws = arm.Claws.Add<MeshRenderer>().Show(LaserForms.Claws, Skin);
        Halo.AddTo(arm.Bud, Halo.Of(Amber.Lit(1.6f), 9, 0.04f, isBehind: true));
        SnakeParts.AddFlesh(head, HeadRadius);
        SnakeParts.AddColors(head, Colors, bud, claws);

        var limb = head.Add<LaserBossLimb>();
        limb.armLetter = Letter(arm.Number);
        limb.neckBone = neck;
        limb.laserTransform = new GameObject("Beam", neck) { LocalPosition = new(3, 0, 0), LocalRotation = Maths.LookRotation(Vector3.UnitX) };
        limb.lockedLaserPrefab = ArmAim;
        limb.laserProjectilePrefab = ArmBeam;
        limb.vulnerableTargetHUD = SnakeParts.AddMark(head, HeadRadius / 2, leastShare: 0.03f).Object;
        limb.deathEffectPrefab = LimbBlast;
        limb.shieldScaleOverride = 3 * HeadRadius;
        limb.points = 500;
        limb.shardDropCount = 0;
        limb.destroyOnDeath = false;
        limb.immuneToKillSpheres = true;
        limb.isAffectedByBomb = false;
        limb.physicsResponseActive = false;
        limb.meleeBehaviour = MeleeBehaviour.DamageOnly;
    }

    private static string Letter(int number) => ((char)('A' + number)).ToString();

    // Each gesture has a layer of its own, so that it can flinch with its petals open while an arm folds.
    private static Animator AddGestures(GameObject root, LaserLife life, LaserArm[] arms)
    {
        var animator = root.Add<Animator>();
        AddPair(animator, "Open Mouth", "Close Mouth", 0.8f, Animated.Float(0, value => life.Gape = value));
        AddPair(animator, "Limb Lasers Open", "Limb Lasers Close", 0.5f, Animated.Float(0, value =>
        {
            foreach (var arm in arms)
                arm.Gape = value;
        }));
        foreach (var arm in arms)
            AddCall(animator, "Retract Arm " + Letter(arm.Number), () => arm.IsOut = false);
        AddCall(animator, "Extract Arms", () => Array.ForEach(arms, static arm => arm.IsOut = true));

        var pain = Animated.Float(0, value => life.Pain = value);
        var flinches = animator.AddLayer();
        var calm = flinches.State("Calm");
        var flinch = flinches.State("Flinch", new Clip(0.35f).Move(pain, Curve.Through((0, 0), (0.06f, 1), (0.35f, 0))));
        var wince = flinches.State("Wince", new Clip(0.25f).Move(pain, Curve.Through((0, 0), (0.05f, -0.6f), (0.25f, 0))));
        flinches.FromAny(flinch).On("Flinch");
        flinches.FromAny(wince).On("Open Mouthed Flinch");
        flinch.To(calm);
        wince.To(calm);

        var chatter = Animated.Float(0, value => life.Chatter = value);
        var jaws = animator.AddLayer();
        var quiet = jaws.State("Quiet");
        var chattering = jaws.State("Chattering", new Clip(0.3f).Move(chatter, Curve.Linear(0, 0, 0.3f, 1)));
        quiet.To(chattering).When("Chatter");
        chattering.To(quiet, blend: 0.3f).WhenNot("Chatter");
        return animator;
    }

    private static void AddPair(Animator animator, string there, string back, float seconds, Animated<float> value)
    {
        var layer = animator.AddLayer();
        var rest = layer.State("Rest");
        var going = layer.State(there, new Clip(seconds).Move(value, Curve.EaseInOut(0, 0, seconds, 1)));
        layer.FromAny(going).On(there);
        going.To(rest, blend: seconds).On(back);
    }

    private static void AddCall(Animator animator, string trigger, Action operation)
    {
        var layer = animator.AddLayer();
        layer.State("Rest");
        layer.FromAny(layer.State(trigger, new Clip(0.1f).Call(0, operation))).On(trigger);
    }
}
