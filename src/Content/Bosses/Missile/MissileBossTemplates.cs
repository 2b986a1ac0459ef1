/*
 * Puts the whole boss together as one template: colliders, meshes, animator, guns, traits and
 * flight. The colliders sit on the root, while all that is seen hangs on a frame below it, which
 * MissileBossLife sways. Each destroyable gun is built on a joint here and then handed to
 * MissileBossGuns, which adds its weak point, muzzle and poses. The boss component is filled with
 * these guns, and MissileBossLife gets the parts that it moves each frame. The order counts,
 * because the guns need the animator, and their colour managers and owner can only be dealt with
 * once they exist.
 */
using Vorax.Content.Enemies;
using Vorax.Content.Match;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Bosses;

/// <summary>Scattershot, the flying battery of the desert.</summary>
internal static class MissileBossTemplates
{
    /// <summary>
    /// Both the collider of the hull and the bumper use it.
    /// </summary>
    private const float HullRadius = 10.5f;
    private const float RingParts = 10;
    private const float ShieldSize = 76;

    private static readonly Vector3 RingPlace = new(0, 3, -13);
    /// <summary>
    /// Given for the right side, as is ShoulderPlace. The left one comes from multiplying x by -1.
    /// </summary>
    private static readonly Vector3 ArmPlace = new(18.5f, -3.5f, 6);
    private static readonly Vector3 ShoulderPlace = new(14, 12.5f, -1);
    private static readonly Vector3 HeartPlace = new(0, -7, 4.6f);

    private static readonly Material Skin = BossSkin.Make();
    private static readonly RendererColorData Colors = MakeColors();

    /// <summary>
    /// Shown and Hanging are for the right side, and MissileBossGuns mirrors them. Their places are
    /// added to the joint's own: hanging, the right arm goes from x = 18.5 to 16.5 and the left one
    /// from -18.5 to -16.5. Their turns replace the joint's, so identity levels an arm that points
    /// down at rest. The muzzle is not mirrored and stays at x = 0, a little ahead of the barrels,
    /// which end at z = 13.2.
    /// </summary>
    private static readonly MissileBossGuns.Kind Arm = new(
        Radius: 5,
        Muzzle: (new(0, 0, 14), Quaternion.Identity),
        Shown: (new(0.5f, 2.5f, 4), Quaternion.Identity),
        Hanging: (new(-2, -3, -5), Maths.Euler(72, 0, 0)),
        new ProjectileSettings { prefab = MissileBossShots.Stinger, force = 0, cooldown = 0.35f, spread = 3 });

    /// <summary>
    /// The tilt of -24 degrees about z while hanging becomes 24 on the left, whereas turns about x
    /// are the same on both sides. The muzzle looks up by 20 degrees, on top of the joint's own
    /// turn.
    /// </summary>
    private static readonly MissileBossGuns.Kind Shoulder = new(
        Radius: 5.6f,
        Muzzle: (new(0, 1, 7), Maths.Euler(-20, 0, 0)),
        Shown: (new(1.5f, 4, 1), Maths.Euler(-28, 0, 0)),
        Hanging: (new(-1.5f, -5, -3), Maths.Euler(28, 0, -24)),
        new ProjectileSettings { prefab = MissileBossShots.DwarfStar, force = 0 });

    internal static readonly Template Shield = Shields.DomeOf(ShieldSize);
    private static readonly Template Entrance = Entrances.Make("Launcher entrance", Hull, seconds: 5.2f, gateScale: 4.4f);
    private static readonly Template LastBlast = DeathEffects.Make("Launcher death", Violet, MissileBossForms.Pieces, MissileBossForms.Crumbs, size: 13);
    private static readonly Template LastScene = DeathScenes.Missile("Launcher last scene", Violet);

    public static readonly Template Boss = new("Missile launcher boss", static root =>
    {
        root.Layer = Layers.Enemy;
        var body = root.Add<Body>();
        (body.Kinematic, body.UseGravity) = (true, false);
        // Runs before the frame exists, so the layer that it spreads below the root reaches just
        // the colliders. The heart therefore sets its layer itself.
        AddFlesh(root);
        var frame = new GameObject("Frame", root);
        var torso = Show(frame, "Torso", MissileBossForms.Torso, Vector3.Zero);
        var jaw = Show(frame, "Jaw", MissileBossForms.Jaw, new(0, -1.6f, 5.4f));
        var ring = Show(frame, "Ring", MissileBossForms.Ring, RingPlace);
        var left = AddDoor(frame, -1);
        var right = AddDoor(frame, 1);
        var heart = AddHeart(frame);

        var animator = root.Add<Animator>();
        AddJaw(animator, jaw.Object);
        // Heart and guns are not in this list: each gun has a colour manager of its own with amber
        // colours, and the boss gets those further down.
        SnakeParts.AddColors(root, Colors, torso, jaw, ring, left, right);
        SnakeParts.AddBumper(root, HullRadius);
        root.Add<MovementController>().movementSettings = Flight();
        root.Add<WeakpointMonitor>();

        var boss = root.Add<MissileLauncherBoss>();
        boss.animator = animator;
        boss.vulnerableStateColliders = [heart];
        // AddArm puts the barrels of each arm in here, and MissileBossLife spins them later.
        var arms = new List<GameObject>();
        boss.leftStingerGun = AddArm(frame, -1, "Left Gun", "Aim Left Gun", animator, arms);
        boss.rightStingerGun = AddArm(frame, 1, "Right Gun", "Aim Right Gun", animator, arms);
        boss.leftDwarfStarGun = AddShoulder(frame, -1, "Left Shoulder Gun", animator);
        boss.rightDwarfStarGun = AddShoulder(frame, 1, "Right Shoulder Gun", animator);
        boss.missileBarrageGun = AddBarrage(frame);
        boss.bigMissileGun = AddLauncher(frame, "Throat", new(0, -1, 12), Quaternion.Identity, new() { prefab = MissileBossShots.Nuke, force = 0 });
        // Reads the managers that MissileBossGuns.Make has put on the gun objects, so all four
        // guns have to be set before this.
        boss.childRendererColorManagers =
        [
            .. new[] { boss.leftStingerGun, boss.rightStingerGun, boss.leftDwarfStarGun, boss.rightDwarfStarGun }
                .Select(static gun => gun.weakPoint.Get<RendererColorManager>()!),
        ];
        // MissileBossGuns.Make is given the animator but not the boss, so the owner is filled in
        // here.
        foreach (var gun in (Gun[])[boss.leftStingerGun.gun, boss.rightStingerGun.gun, boss.leftDwarfStarGun.gun, boss.rightDwarfStarGun.gun])
            gun.owner = boss;
        SetTraits(boss);

        // Comes after the boss component, which it looks up on the same object when it is created.
        var life = root.Add<MissileBossLife>();
        (life.Frame, life.Ring, life.LeftDoor, life.RightDoor) = (frame, ring.Object, left.Object, right.Object);
        life.Barrels = [.. arms];
        var engines = root.Add<SoundEvent>();
        (engines.eventName, engines.triggerOnEnable, engines.stopOnDisable) = ("Boss_Missile_Presence", true, true);
        root.Add<PointOfInterest>();
    });

    /// <summary>Sand is amber: while it can be hurt it blinks white.</summary>
    private static RendererColorData MakeColors()
    {
        var colors = EnemyColors.Of(Violet);
        // Both gradients end with the colour they start with, so the blinking repeats without a
        // jump. White comes halfway, 0.25 seconds into a cycle of 0.5.
        colors.vulnerableStateOverlayGradient = new ColorGradient((0, Rose.WithAlpha(0.25f)), (0.5f, White.Lit(1.8f).WithAlpha(0.8f)), (1, Rose.WithAlpha(0.25f)));
        colors.vulnerableStateOutlineGradient = new ColorGradient((0, Rose.Lit(2)), (0.5f, White.Lit(4)), (1, Rose.Lit(2)));
        colors.vulnerableStateCycleDuration = 0.5f;
        return colors;
    }

    private static void SetTraits(MissileLauncherBoss boss)
    {
        boss.dependentPrefabsToPreload.Add(Pickups.Health);
        boss.points = 15_000;
        boss.shardDropCount = 0;
        // On Hard it lies open for half as long: each hit counts for more.
        (boss.healthEasyMode, boss.healthDefault, boss.healthHardMode) = (44, 62, 42);
        (boss.armorHealthEasyMode, boss.armorHealthDefault, boss.armorHealthHardMode) = (7, 9, 9);
        // MissileBossGuns.Make sets the same answers to bombs, blinks and kill spheres on each gun
        // by itself, so a change here does not reach the guns.
        boss.isAffectedByBomb = false;
        boss.canBeBlinkedTo = false;
        boss.immuneToKillSpheres = true;
        boss.meleeBehaviour = MeleeBehaviour.DamageOnly;
        boss.spawnEffectPrefab = Entrance;
        boss.deathEffectPrefab = LastBlast;
        boss.deathSequenceVFXPrefab = LastScene;
        boss.gruntPrefab = GruntTemplates.Grunt;
        // Wider than the ring, whose spikes reach 23 + 6.4 = 29.4 from its middle.
        boss.gruntSpawnRadius = 42;
        boss.shieldPrefab = Shield;
        // The dome is already made in its full size, ShieldSize, and a scale of 1 leaves it so.
        boss.shieldScaleOverride = 1;
    }

    /// <summary>
    /// With a steady acceleration of 26 it needs about 1.3 seconds and 22 units to get from rest to
    /// 34.
    /// </summary>
    private static MovementSettings Flight() => new()
    {
        moveSpeed = 34,
        acceleration = 26,
        decelerationRange = 30,
        minimumMoveSpeed = 7,
        positionReachedRange = 6,
        lookAtEnemyDirection = true,
        rotationSpeed = 2.2f,
    };

    // Hooks hold on all of it, the ring too.
    private static void AddFlesh(GameObject root)
    {
        var hull = new GameObject("Hull", root) { LocalPosition = new(0, 3, 0) };
        hull.Add<SphereCollider>().Radius = HullRadius;
        // The centre lies half the height of 26 below the root, so the capsule hangs down from the
        // middle of the boss as the spire does.
        var spire = new GameObject("Spire", root) { LocalPosition = new(0, -13, -1) }.Add<CapsuleCollider>();
        (spire.Axis, spire.Height, spire.Radius) = (Vector3.UnitY, 26, 4);
        for (int i = 0; i < RingParts; i++)
        {
            // The parts stand 36 degrees apart, the first at the right of the ring. They hang on
            // the root, so neither the turning of the ring nor the sway of the frame moves them.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / RingParts);
            var part = new GameObject("Ring part", root) { LocalPosition = RingPlace + new Vector3(cos, sin, 0) * MissileBossForms.RingRadius };
            part.Add<SphereCollider>().Radius = 3.4f;
        }
        root.SetLayerBelow(Layers.Enemy);
    }

    /// <summary>
    /// One material does for all these parts, because their colours are painted into the meshes.
    /// </summary>
    private static MeshRenderer Show(GameObject on, string name, Mesh form, Vector3 place) =>
        new GameObject(name, on) { LocalPosition = place }.Add<MeshRenderer>().Show(form, Skin);

    /// <summary>
    /// A door reaches 5.2 from its hinge towards the middle. With the hinges at x = -5.2 and 5.2
    /// the closed doors meet at x = 0, and a new width has to be changed in both places.
    /// </summary>
    private static MeshRenderer AddDoor(GameObject frame, int side) => Show(
        frame, "Door", side < 0 ? MissileBossForms.LeftDoor : MissileBossForms.RightDoor, HeartPlace + new Vector3(side * 5.2f, 0.5f, 3.4f));

    private static GameObject AddHeart(GameObject frame)
    {
        var heart = new GameObject("Heart", frame) { LocalPosition = HeartPlace, Layer = Layers.Enemy };
        heart.Add<MeshRenderer>().Show(MissileBossForms.Heart, EnemyMeshes.Skin);
        // Larger than the sphere that is seen, whose radius is 4.1, so a shot that passes close by
        // still counts.
        heart.Add<SphereCollider>().Radius = 6;
        Halo.AddTo(heart, Halo.Of(Amber.Lit(2.6f), 26, 0.09f));
        return heart;
    }

    private static void AddJaw(Animator animator, GameObject jaw)
    {
        var turn = Animated.Rotation(jaw);
        // Swings between 0 and 6 degrees. The sine takes 3 seconds, just as long as the clip, so
        // the loop has no seam.
        var closed = animator.Base.State("Closed", new Clip(3, loops: true).Move(turn, static time => Maths.Euler(3 + 3 * MathF.Sin(time * MathF.Tau / 3), 0, 0)));
        var open = animator.Base.State("Open", new Clip(0.1f).Move(turn, static _ => Maths.Euler(46, 0, 0)));
        // Snaps open to 38 degrees and falls back quickly: after 0.35 seconds 38 * e^-1.75 = 6.6
        // are left, close to where Closed takes over.
        var flinch = animator.Base.State("Flinch", new Clip(0.35f).Move(turn, static time => Maths.Euler(38 * MathF.Exp(-time * 5), 0, 0)));
        animator.Base.FromAny(flinch, 0.05f).On("Open Mouthed Flinch");
        // A flinch leads to Closed even if the mouth was open before. If its flag is still on, the
        // next transition opens it again.
        flinch.To(closed, 0.2f);
        closed.To(open, 0.7f).When("Open Mouth");
        open.To(closed, 0.5f).WhenNot("Open Mouth");
    }

    private static MissileLauncherBoss.DestroyableGun AddArm(GameObject frame, int side, string name, string raised, Animator animator, List<GameObject> barrels)
    {
        // At rest the arm points 26 degrees down and 8 degrees outwards; side turns the 8 around
        // for the left one.
        var arm = AddJoint(frame, name, ArmPlace * new Vector3(side, 1, 1), Maths.Euler(26, side * 8, 0));
        Show(arm, "Form", MissileBossForms.Arm, Vector3.Zero);
        barrels.Add(Show(arm, "Barrels", MissileBossForms.Barrels, Vector3.Zero).Object);
        var cells = Show(arm, "Cells", MissileBossForms.ArmCells, Vector3.Zero);
        // Comes last because Make collects the renderers below the gun for its colours. A part
        // shown after this call would not be among them.
        return MissileBossGuns.Make(name, arm, cells.Object, Arm, animator, raised);
    }

    private static MissileLauncherBoss.DestroyableGun AddShoulder(GameObject frame, int side, string name, Animator animator)
    {
        var shoulder = AddJoint(frame, name, ShoulderPlace * new Vector3(side, 1, 1), Maths.Euler(6, 0, 0));
        Show(shoulder, "Form", MissileBossForms.Shoulder, Vector3.Zero);
        var lid = Show(shoulder, "Lid", MissileBossForms.Lid, new(0, 3.8f, 5.4f)).Object;
        var cells = Show(shoulder, "Cells", MissileBossForms.ShoulderCells, Vector3.Zero);
        // The same flag opens the lid and, in Make, raises the gun, so both happen together. It is
        // made from the name, and the animator has to be given exactly this text.
        AddLid(animator, lid, $"{name} Open");
        return MissileBossGuns.Make(name, shoulder, cells.Object, Shoulder, animator, $"{name} Open");
    }

    // A body below something that has no size yet moves to its middle. There it must be at home.
    private static GameObject AddJoint(GameObject frame, string name, Vector3 place, Quaternion turn)
    {
        // Two objects: the joint has the place and is moved by the poses, while the gun inside
        // stays at zero. Make takes the gun's parent for the joint and reads the place at rest and
        // the side, from the sign of x, off it, so the pose has to be set before Make is called.
        var joint = new GameObject(name, frame);
        joint.SetLocalPose(place, turn);
        return new GameObject("Gun", joint);
    }

    private static void AddLid(Animator animator, GameObject lid, string openFlag)
    {
        var turn = Animated.Rotation(lid);
        var layer = animator.AddLayer();
        var closed = layer.State("Closed");
        // The clip holds a single pose, and what is seen as movement is the blend of 0.6 seconds
        // into it. From hanging straight down, -130 degrees swing the lid forwards and up, clear
        // of the tubes.
        var open = layer.State("Open", new Clip(0.1f).Move(turn, static _ => Maths.Euler(-130, 0, 0)));
        closed.To(open, 0.6f).When(openFlag);
        open.To(closed, 0.5f).WhenNot(openFlag);
    }

    // Its barrels lie around the ring and take turns.
    private static Gun AddBarrage(GameObject frame)
    {
        // The first barrel is at the top of the ring and looks up by 30 degrees. It hangs on the
        // frame like the two below, so the turning ring does not carry the muzzles along.
        var gun = AddLauncher(
            frame, "Barrage", RingPlace + new Vector3(0, MissileBossForms.RingRadius, 4), Maths.Euler(-30, 0, 0),
            new() { prefab = MissileBossShots.Swarm, force = 0, count = 5, spread = 70, cooldown = 1.1f });
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Left and right of the ring's middle, at x = -23 and 23, each turned 30 degrees
            // outwards. Together with the one at the top the gun has three barrels.
            var barrel = new GameObject("Barrel", frame) { LocalPosition = RingPlace + new Vector3(side * MissileBossForms.RingRadius, 0, 4) };
            barrel.LocalRotation = Maths.Euler(0, side * 30, 0);
            gun.gunBarrelTransforms.Add(barrel);
        }
        return gun;
    }

    private static Gun AddLauncher(GameObject on, string name, Vector3 place, Quaternion turn, ProjectileSettings shots)
    {
        var muzzle = new GameObject(name, on);
        muzzle.SetLocalPose(place, turn);
        var gun = muzzle.Add<Gun>();
        // The muzzle enters itself as the first barrel, so a launcher works without further steps,
        // and AddBarrage only has to append its others.
        gun.gunBarrelTransforms.Add(muzzle);
        gun.gunData = new() { projectileSettings = shots, ignoreShields = true };
        return gun;
    }
}
