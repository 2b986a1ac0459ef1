using Vorax.Content.Enemies;

namespace Vorax.Content.Bosses;

/// <summary>One limb of the maw. It stands upright, its suckers ahead.</summary>
internal static class TentacleTemplate
{
    private const float Reach = 330;
    private const float GlandRadius = 12;
    private const float HandRadius = 7;

    /// <summary>Joints that carry a gland.</summary>
    private static readonly int[] Glands = [4, 8];

    private static readonly Template Blast =
        DeathEffects.Make("Maw gland blast", MawColors.Weak, MawForms.Pieces, MawForms.Crumbs, size: 4.5f);

    private static readonly Template Aim = AimLine.Make("Maw aim", MawColors.Flesh, width: 0.5f, light: 9, Reach);
    private static readonly Template Beam = Beams.OfEnemy("Maw beam", MawColors.Flesh, Reach, radius: 1.8f);

    public static Template Make(Material skin, RendererColorData colors) => new("Maw tentacle", root =>
    {
        root.Layer = Layers.Enemy;
        var bones = AddBones(root);
        var body = new GameObject("Skin", root).Add<MeshRenderer>().Show(TentacleForms.Body, skin);
        body.Spine = new Spine(bones) { Up = Vector3.UnitZ };
        var claw = AddClaw(bones[^1], skin, out var painted);
        SnakeParts.AddColors(root, colors, [body, .. painted]);
        foreach (int joint in Glands)
            AddGland(bones[joint], skin, colors);
        for (int i = 1; i < bones.Length; i++)
        {
            float radius = TentacleForms.RadiusAt((i - 0.5f) / bones.Length);
            AddBumper(bones[i - 1], radius);
            // Nothing before or behind a gland covers it.
            if (!Glands.Contains(i) && !Glands.Contains(i - 1))
                AddFlesh(bones[i - 1], radius);
        }
        AddMovement(root, bones, claw);
        root.Add<WeakpointMonitor>();
        AddSplash(root);
        LavaShore.AddTo(root);
        var tentacle = root.Add<MawBossTentacle>();
        tentacle.claw = claw;
        // One missile of each is a swarm.
        tentacle.missileFireCooldown = 9;
        root.Get<TentacleMovementController>()!.mawBossTentacle = tentacle;
        claw.flamethrowerParticles!.Get<Flamethrower>()!.mawBossTentacle = tentacle;
        tentacle.invulnerable = true;
        tentacle.points = 0;
        tentacle.shardDropCount = 0;
        tentacle.canTargetObjectives = false;
        tentacle.canBeBlinkedTo = false;
        tentacle.immuneToKillSpheres = true;
        tentacle.isAffectedByBomb = false;
        tentacle.shieldable = tentacle.buffable = false;
        tentacle.spawnOut = false;
        tentacle.physicsResponseActive = false;
        tentacle.meleeBehaviour = MeleeBehaviour.DamageOnly;
    });

    // At rest they lean out and bend back over the mouth.
    private static GameObject[] AddBones(GameObject root)
    {
        var bones = new GameObject[TentacleForms.Bones];
        for (int i = 0; i < bones.Length; i++)
        {
            bones[i] = new GameObject("Bone", i == 0 ? root : bones[i - 1]) { LocalPosition = new(0, i == 0 ? 0 : TentacleForms.SegmentLength, 0) };
            bones[i].LocalRotation = Maths.Euler(i < 5 ? -7 : 13, 0, 0);
        }
        return bones;
    }

    private static void AddMovement(GameObject root, GameObject[] bones, MawBossTentacleClaw claw)
    {
        var reach = root.Add<ReachSolver>();
        reach.Bones = bones;
        var aim = root.Add<AimSolver>();
        aim.Bones = bones[^5..];
        aim.Pointer = claw.gunBarrelTransform;
        var movement = root.Add<TentacleMovementController>();
        (movement.mainIK, movement.aimIK) = (reach, aim);
        movement.boneTransforms = bones;
        movement.clawTransform = claw.Object;
        movement.segmentLength = TentacleForms.SegmentLength;
        movement.deathRegenSpeedCurve = Curve.EaseInOut(0, 0, 1, 1);
        movement.armTargetHome = new GameObject("Home", root) { LocalPosition = new(0, 164, 30) };
        movement.armTarget = new GameObject("Arm target", root) { LocalPosition = new(0, 164, 30) };
        reach.Target = movement.armTarget;
        root.Add<ArmSweep>();
    }

    private static MawBossTentacleClaw AddClaw(GameObject tip, Material skin, out MeshRenderer[] painted)
    {
        var root = new GameObject("Claw", tip);
        var hand = new GameObject("Hand", root);
        var barrel = new GameObject("Barrel", hand) { LocalPosition = new(0, 12, 0), LocalRotation = Maths.LookRotation(Vector3.UnitY) };
        var claw = root.Add<MawBossTentacleClaw>();
        claw.meshTransform = hand;
        claw.gunBarrelTransform = barrel;
        claw.flamethrowerParticles = AddFlame(barrel);
        claw.lockedLaserPrefab = Aim;
        claw.laserProjectilePrefab = Beam;
        claw.missilePrefab = WarheadMissile.Template;

        var life = root.Add<ClawLife>();
        life.Muzzle = new GameObject("Muzzle", hand) { LocalPosition = new(0, 10, 0) }.Add<MeshRenderer>().Show(TentacleForms.Muzzle, new Material(Shaders.Unlit));
        painted = new MeshRenderer[life.Talons.Length + 1];
        painted[^1] = hand.Add<MeshRenderer>().Show(TentacleForms.Hand, skin);
        for (int i = 0; i < life.Talons.Length; i++)
        {
            var side = new GameObject("Side", hand) { LocalRotation = Maths.Euler(0, i * 360f / life.Talons.Length, 0) };
            life.Talons[i] = new GameObject("Talon", side) { LocalPosition = new(0, 9, 6.2f) };
            painted[i] = life.Talons[i].Add<MeshRenderer>().Show(TentacleForms.Talon, skin);
        }
        AddFlesh(root, HandRadius);
        AddBumper(root, HandRadius);
        return claw;
    }

    // Where it breaks through the lava.
    private static void AddSplash(GameObject root)
    {
        var splash = new GameObject("Splash", root) { LocalPosition = new(0, 14, 0), LocalRotation = Maths.LookRotation(Vector3.UnitY) };
        LavaSpray.AddTo(splash, seconds: 1.2f, perSecond: 60, EmissionShape.Cone(24, 13), speed: new(30, 85), size: new(1.5f, 5)).PlaysWhenEnabled = false;
        splash.Add<TentacleSplash>();
    }

    private static ParticleSystem AddFlame(GameObject barrel)
    {
        var flame = new GameObject("Flame", barrel).Add<ParticleSystem>();
        flame.PlaysWhenEnabled = false;
        flame.Loops = true;
        flame.RatePerSecond = 46;
        flame.Capacity = flame.PreparedRoom = 90;
        flame.Shape = EmissionShape.Cone(3.5f, 2);
        flame.Speed = new Spread(105, 125);
        flame.Life = new Spread(1.2f, 1.5f);
        flame.Size = new Spread(12, 20);
        flame.SizeOverLife = Curve.Through((0, 0.25f), (0.5f, 0.8f), (1, 1.3f));
        flame.Spin = new Spread(-90, 90);
        flame.Look = ParticleLook.Smoke;
        flame.Glow = 0.85f;
        flame.Color = MawColors.Breath.Lit(3.4f);
        flame.OtherColor = MawColors.Flesh.Lit(3);
        flame.ColorOverLife = new ColorGradient((0, new Color(2.4f, 2.2f, 2.6f)), (0.2f, Color.White), (0.7f, Color.White.Lit(0.5f)), (1, Color.Clear));
        flame.CollisionMask = Layers.Mask(Layers.Player);
        flame.CollisionRadius = 7;
        flame.Object.Add<Flamethrower>();
        return flame;
    }

    // Parts with a body of their own stay where they are while physics makes its steps.
    private static void AddFlesh(GameObject bone, float radius)
    {
        var flesh = new GameObject("Flesh", bone) { LocalPosition = new(0, TentacleForms.SegmentLength / 2, 0), Layer = Layers.Enemy };
        AddBody(flesh);
        flesh.Add<CapsuleCollider>().Fit(radius);
    }

    // Whoever flies into an arm is thrown off it. His ropes hold: arms sweep about, and below them is only lava.
    private static void AddBumper(GameObject bone, float radius)
    {
        var touch = PlayerTouch.AddTo<CapsuleCollider>(bone);
        touch.Object.LocalPosition = new(0, TentacleForms.SegmentLength / 2, 0);
        touch.Fit(radius);
        touch.ThrowsBack().breakGrappleOnContact = false;
    }

    private static void Fit(this CapsuleCollider shape, float radius) =>
        (shape.Axis, shape.Radius, shape.Height) = (Vector3.UnitY, radius, TentacleForms.SegmentLength + radius);

    private static void AddBody(GameObject part)
    {
        var body = part.Add<Body>();
        (body.Kinematic, body.UseGravity, body.Interpolate) = (true, false, false);
    }

    private static void AddGland(GameObject bone, Material skin, RendererColorData colors)
    {
        var root = new GameObject("Gland", bone);
        AddBody(root);
        SnakeParts.AddFlesh(root, GlandRadius);
        var whole = new GameObject("Whole", root);
        var wreck = new GameObject("Wreck", root);
        var shown = whole.Add<MeshRenderer>().Show(TentacleForms.Gland, skin);
        var left = wreck.Add<MeshRenderer>().Show(TentacleForms.Wreck, skin);
        Halo.AddTo(whole, Halo.Of(MawColors.Weak.Lit(0.7f), 22, 0.04f, isBehind: true));
        SnakeParts.AddColors(root, colors, shown, left);

        var armour = AddArmour(root, whole, wreck, skin);
        var point = root.Add<Weakpoint>();
        (point.easyModeHealth, point.healthMax, point.hardModeHealth) = (1, 1, 2);
        point.points = 750;
        point.shardDropCount = 0;
        point.destroyOnDeath = false;
        point.resetScaleOnCleanup = false;
        point.immuneToKillSpheres = true;
        // Its arm grows out of the lava.
        point.immuneToFallThreshold = true;
        point.isAffectedByBomb = false;
        point.canBeBlinkedTo = false;
        point.physicsResponseActive = false;
        point.deathEffectPrefab = Blast;
        point.threatIndicatorAnimator = SnakeParts.AddMark(root, 8);
        point.onDeathShown.Add(armour.PlayExplode);
        point.onReset.Add(MakeWhole);
        point.onDeathTakenBack.Add(MakeWhole);

        // Switched off and on it is as it was at first.
        void MakeWhole()
        {
            armour.Object.SetActive(false);
            armour.Object.SetActive(true);
        }
    }

    // In place its shells are part of the gland; those that fly off are seen only then.
    private static TentacleWeakPoint AddArmour(GameObject root, GameObject whole, GameObject wreck, Material skin)
    {
        var carrier = new GameObject("Armour", root);
        var armour = carrier.Add<TentacleWeakPoint>();
        (armour._segment, armour._segmentDestroyed) = (whole, wreck);
        armour._segmentCoveringRigidbodyL = AddShell();
        armour._segmentCoveringRigidbodyR = AddShell();
        armour._animation = carrier.Add<ClipPlayer>();
        var (isWhole, isWreck) = (Animated.Switch(true, whole.SetActive), Animated.Switch(false, wreck.SetActive));
        armour._animation.Add("Maw Boss_ Tentacle_ Weak Point_ Explode", new Clip(0.1f).Move(isWhole, static _ => false).Move(isWreck, static _ => true));
        return armour;

        Body AddShell()
        {
            var shell = new GameObject("Shell", carrier);
            shell.Add<MeshRenderer>().Show(TentacleForms.Plates, skin);
            var body = shell.Add<Body>();
            body.DetectCollisions = false;
            shell.SetActive(false);
            return body;
        }
    }
}
