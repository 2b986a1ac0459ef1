using Vorax.Content.Enemies;
using Vorax.Content.Match;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Bosses;

/// <summary>The star of the storm.</summary>
internal static class DiscoTemplates
{
    private const float AimReach = 320;
    private const float InnerHoop = 20;
    private const int HoopParts = 8;

    private static readonly Color[] HoopColors = [Electric, Rose, Violet];
    private static readonly Mesh[] HoopForms = [.. HoopColors.Select(static (color, i) => DiscoForms.Hoop(InnerHoop + i * 4.5f, color))];

    private static readonly Template Aim = AimLine.Make("Disco aim", Rose, width: 0.7f, light: 14, AimReach);
    private static readonly Template HoopBreaks = DeathScenes.Blast("Hoop breaks", Violet, 26);

    public static readonly Template Boss = new("Disco boss", static root =>
    {
        root.Layer = Layers.Enemy;
        var body = root.Add<Body>();
        (body.Kinematic, body.UseGravity) = (true, false);
        root.Add<MovementController>().movementSettings = new MovementSettings
        {
            rotationSpeed = 2.4f,
            // It stands.
            limitVerticalLookAngle = true,
            maxVerticalLookAngle = 0,
        };
        var boss = root.Add<DiscoBoss>();
        var life = root.Add<DiscoLife>();
        var painted = new List<MeshRenderer>();
        AddDancer(root, boss, life, painted);
        AddHoops(root, life, painted);
        AddGuns(root, boss);
        AddFlesh(root, boss);
        SnakeParts.AddColors(root, EnemyColors.Of(Rose), [.. painted]);
        boss.animationEvents = root.Add<DiscoBossAnimationEvents>();
        boss.animator = AddGestures(root, life, boss.animationEvents);
        Tune(boss);
        var hall = root.Add<SoundEvent>();
        (hall.eventName, hall.triggerOnEnable, hall.stopOnDisable) = ("Boss_DJ_Presence", true, true);
        root.Add<PointOfInterest>();
    });

    private static void Tune(DiscoBoss boss)
    {
        boss.healthMax = 104;
        boss.maxNeckAngle = 70;
        boss.gunSpawnCount = 6;
        boss.gunPrefabs = [DiscoShots.Lamp];
        boss.projectileShieldPrefab = Shields.DomeOf(1);
        boss.shieldScaleOverride = 68;
        boss.stingerPrefab = StingerTemplate.Template;
        boss.teleportEffectPrefab = DiscoTeleport.Template;
        boss.deathSequenceVFXPrefab = DiscoScenes.Death;
        boss.minionPrefabsWaves =
        [
            [Pickups.Health, .. Enumerable.Repeat(RamTemplate.Template, 4), .. Enumerable.Repeat(GruntTemplates.Grunt, 3)],
            [Pickups.Health, .. Enumerable.Repeat(RamTemplate.Template, 4), .. Enumerable.Repeat(GruntTemplates.GuardedGrunt, 2), GruntTemplates.Grunt],
            [Pickups.Health, ScorcherTemplate.Template, .. Enumerable.Repeat(GruntTemplates.Grunt, 4)],
        ];
        boss.dependentPrefabsToPreload.Add(HoopBreaks);
        // Some of the last flight are still about when the next comes.
        boss.dependentPrefabsToPreload.AddRange(Enumerable.Repeat(StingerTemplate.Template, 12));
        boss.points = 12_000;
        boss.shardDropCount = 0;
        boss.canTargetObjectives = false;
        boss.spawnOut = false;
        boss.isAffectedByBomb = false;
        boss.canBeBlinkedTo = false;
        boss.shieldable = false;
        boss.buffable = false;
        boss.immuneToKillSpheres = true;
        boss.physicsResponseActive = false;
        boss.meleeBehaviour = MeleeBehaviour.DamageOnly;
        boss.spawnEffectPrefab = DiscoScenes.Entrance;
        boss.deathEffectPrefab = DiscoScenes.LastBlast;
    }

    private static GameObject Joint(GameObject on, string name, Vector3 place, Mesh form, List<MeshRenderer> painted, Material? skin = null)
    {
        var joint = new GameObject(name, on) { LocalPosition = place };
        painted.Add(joint.Add<MeshRenderer>().Show(form, skin ?? DiscoSkin.Cloth));
        return joint;
    }

    private static void AddDancer(GameObject root, DiscoBoss boss, DiscoLife life, List<MeshRenderer> painted)
    {
        life.Frame = new GameObject("Dancer", root);
        var hips = Joint(life.Frame, "Hips", Vector3.Zero, DiscoForms.Hips, painted);
        var torso = Joint(hips, "Torso", new(0, 2, 0), DiscoForms.Torso, painted);
        Joint(torso, "Sequins", Vector3.Zero, DiscoForms.Sequins, painted, DiscoSkin.Mirrors);
        (life.Hips, life.Torso) = (new DiscoJoint(hips), new DiscoJoint(torso));
        AddHead(torso, boss, life, painted);

        life.Heart = Joint(torso, "Heart", new(0, 8.6f, 4.6f), DiscoForms.Heart, painted);
        life.HeartGlow = new GameObject("Glow", torso) { LocalPosition = new(0, 8.6f, 5.6f) };
        Halo.AddTo(life.HeartGlow, Halo.Of(Amber.Lit(1.8f), 13, 0.05f));

        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            var thigh = Joint(hips, "Thigh", new(side * 2.9f, -3.4f, 0), DiscoForms.ThighForm, painted);
            var flare = Joint(thigh, "Flare", new(0, -DiscoForms.Thigh, 0), DiscoForms.Flare, painted);
            life.Thighs = [.. life.Thighs, new DiscoJoint(thigh)];
            life.Knees = [.. life.Knees, new DiscoJoint(flare)];

            var arm = Joint(torso, "Arm", new(side * 7.6f, 10.4f, 0), DiscoForms.UpperArmForm, painted);
            var forearm = Joint(arm, "Forearm", new(0, -DiscoForms.UpperArm, 0), DiscoForms.ForearmForm, painted);
            life.Shoulders = [.. life.Shoulders, new DiscoJoint(arm)];
            life.Elbows = [.. life.Elbows, new DiscoJoint(forearm)];
            var disk = Joint(forearm, "Disk", new(0, -DiscoForms.Forearm, -1.8f), DiscoForms.Disk, painted);
            if (side < 0)
                boss.leftDiskMesh = disk;
            else
                boss.rightDiskMesh = disk;
        }
    }

    private static void AddHead(GameObject torso, DiscoBoss boss, DiscoLife life, List<MeshRenderer> painted)
    {
        const float Hinge = DiscoForms.HeadRadius * 0.85f;
        // Its bone points up where the face looks ahead.
        boss.neckBone = new GameObject("Neck", torso) { LocalPosition = new(0, 13.6f, 0), LocalRotation = Maths.Euler(-90, 0, 0) };
        var ball = new GameObject("Ball", boss.neckBone) { LocalPosition = new(0, 0, 7), LocalRotation = Maths.Euler(90, 0, 0) };
        life.Crown = new GameObject("Crown", ball) { LocalPosition = new(0, 0, -Hinge) };
        life.Jaw = new GameObject("Jaw", ball) { LocalPosition = new(0, 0, -Hinge) };
        Joint(life.Crown, "Mirrors", new(0, 0, Hinge), DiscoForms.Crown, painted, DiscoSkin.Mirrors);
        Joint(life.Crown, "Glasses", new(0, 0, Hinge), DiscoForms.Glasses, painted);
        Joint(life.Jaw, "Mirrors", new(0, 0, Hinge), DiscoForms.Jaw, painted, DiscoSkin.Mirrors);
        life.Throat = new GameObject("Throat", ball);
        Halo.AddTo(life.Throat, Halo.Of(Lemon.Lit(2.2f), 15, 0.05f));
        boss.mouthSpawnTransform = new GameObject("Mouth", ball) { LocalPosition = new(0, 0, 9) };
        life.Rays = new GameObject("Rays", ball).Add<MeshRenderer>().Show(DiscoRays.Form, DiscoRays.Light);
    }

    private static void AddHoops(GameObject root, DiscoLife life, List<MeshRenderer> painted)
    {
        life.Hoops = [.. HoopForms.Select(form => Joint(root, "Hoop", Vector3.Zero, form, painted))];
        life.HoopBreaks = HoopBreaks;
        life.Gift = Pickups.Health;
    }

    private static void AddGuns(GameObject root, DiscoBoss boss)
    {
        boss.leftDiskGun = AddGun(root, "Left hand", new(-17, 6, 14), DiscoShots.Disk);
        boss.rightDiskGun = AddGun(root, "Right hand", new(17, 6, 14), DiscoShots.Disk);
        boss.laserGun = AddGun(root, "Heart beam", new(0, 10.6f, 7), DiscoShots.Beam);
        var eye = boss.laserGun.Object;
        eye.Add<DiscoSight>().Dancer = root.Get<MovementController>()!;
        boss.lockedLaser = Aim.Create(parent: eye);
        boss.lockedLaser.SetActive(false);
    }

    private static Gun AddGun(GameObject root, string name, Vector3 place, Template shot)
    {
        var muzzle = new GameObject(name, root) { LocalPosition = place };
        var gun = muzzle.Add<Gun>();
        gun.gunBarrelTransforms.Add(muzzle);
        gun.gunData = new() { projectileSettings = new ProjectileSettings { prefab = shot, force = 0, cooldown = 0 } };
        return gun;
    }

    // Hooks hold on all of it, the inner hoop too.
    private static void AddFlesh(GameObject root, DiscoBoss boss)
    {
        boss.flesh = new GameObject("Flesh", root);
        AddCapsule(new(0, 5, 0), height: 26, radius: 6.5f);
        AddCapsule(new(0, -15, 0), height: 24, radius: 7);
        new GameObject("Head", boss.flesh) { LocalPosition = new(0, 22.6f, 0) }.Add<SphereCollider>().Radius = DiscoForms.HeadRadius;
        var inner = new GameObject("Inner hoop", boss.flesh) { LocalRotation = DiscoLife.HoopTilt(0) };
        for (int i = 0; i < HoopParts; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / HoopParts);
            new GameObject("Hoop part", inner) { LocalPosition = new Vector3(sin, 0, cos) * InnerHoop }.Add<SphereCollider>().Radius = 3;
        }
        root.SetLayerBelow(Layers.Enemy);
        var hoop = PlayerTouch.AddTo<BoxCollider>(inner);
        hoop.Size = new Vector3(InnerHoop * 1.5f, 4, InnerHoop * 1.5f);
        var charge = hoop.Object.Add<ChargingHoop>();
        charge.onCharge.Add(() => charge.World.Sound.Post("Play_Multiplayer_Circle_Boost", charge.Object));

        void AddCapsule(Vector3 place, float height, float radius)
        {
            var part = new GameObject("Part", boss.flesh) { LocalPosition = place }.Add<CapsuleCollider>();
            (part.Axis, part.Height, part.Radius) = (Vector3.UnitY, height, radius);
        }
    }

    // Each gesture has a layer of its own: an arm may still follow through while its mouth opens.
    private static Animator AddGestures(GameObject root, DiscoLife life, DiscoBossAnimationEvents events)
    {
        var animator = root.Add<Animator>();
        var gape = Animated.Float(0, value => life.Gape = value);
        var mouth = animator.AddLayer();
        var shut = mouth.State("Shut");
        var open = mouth.State("Open", new Clip(0.1f).Move(gape, static _ => 1));
        shut.To(open, 0.45f).When("Portal Open");
        open.To(shut, 0.4f).WhenNot("Portal Open");

        var charge = Animated.Float(0, value => life.Charge = value);
        var chest = animator.AddLayer();
        var calm = chest.State("Calm");
        var charging = chest.State("Charging", new Clip(1.1f).Move(charge, Curve.EaseInOut(0, 0, 1.1f, 1)));
        var firing = chest.State("Firing", new Clip(0.7f).Move(charge, Curve.Through((0, 1.6f), (0.12f, 1.2f), (0.7f, 0.6f))));
        chest.FromAny(charging).On("Charge Laser");
        chest.FromAny(firing).On("Fire Laser");
        firing.To(calm, 0.4f);

        AddThrow(animator, "Fire Left Disk", Animated.Float(0, value => life.LeftThrow = value), events.LeftDiskLaunched);
        AddThrow(animator, "Fire Right Disk", Animated.Float(0, value => life.RightThrow = value), events.RightDiskLaunched);
        return animator;
    }

    private static void AddThrow(Animator animator, string trigger, Animated<float> arm, Action letGo)
    {
        const float Release = 1.1f;
        var layer = animator.AddLayer();
        var rest = layer.State("Rest");
        var swing = layer.State(trigger, new Clip(2)
            .Move(arm, Curve.Through((0, 0), (0.55f, -1), (Release - 0.15f, -1), (Release, 1), (1.5f, 1), (2, 0)))
            .Call(Release, letGo));
        layer.FromAny(swing).On(trigger);
        swing.To(rest);
    }
}
