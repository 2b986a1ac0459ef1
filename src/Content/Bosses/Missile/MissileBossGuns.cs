using Vorax.Content.Enemies;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Bosses;

/// <summary>The four guns that can be shot off. Each stays as a burnt stump until it grows back.</summary>
internal static class MissileBossGuns
{
    private const float HealthOfGun = 15;

    private static readonly Color Burnt = new(0.3f, 0.26f, 0.26f);
    private static readonly RendererColorData Colors = EnemyColors.Of(Amber);
    private static readonly Material Glow = Halo.Of(Amber.Lit(1.5f), 15, 0.05f, isBehind: true);
    private static readonly Template Flash = Bolts.Flash("Launcher flash", Amber);

    private static readonly Template Blast =
        DeathEffects.Make("Launcher gun blast", Amber, MissileBossForms.Pieces, MissileBossForms.Crumbs, size: 5);

    /// <summary>What a gun of one kind looks like, and how it moves.</summary>
    /// <param name="Radius">Of what shots hit.</param>
    /// <param name="Muzzle">Where missiles leave it, and where to.</param>
    /// <param name="Shown">Turned that way when it is about to fire.</param>
    /// <param name="Hanging">Shot off.</param>
    public sealed record Kind(float Radius, (Vector3 Place, Quaternion Turn) Muzzle, (Vector3 Place, Quaternion Turn) Shown, (Vector3 Place, Quaternion Turn) Hanging, ProjectileSettings Shots);

    /// <param name="name">As the animator's flags call it.</param>
    /// <param name="gun">With its form, in the middle of a joint that is at its place at rest.</param>
    /// <param name="cells">What shines on it while it lives.</param>
    /// <param name="kind">Arm or shoulder.</param>
    /// <param name="animator">Of the boss.</param>
    /// <param name="raisedFlag">On while it is about to fire.</param>
    public static MissileLauncherBoss.DestroyableGun Make(string name, GameObject gun, GameObject cells, Kind kind, Animator animator, string raisedFlag)
    {
        var painted = new List<MeshRenderer>();
        gun.GetAllInChildren(painted, includeInactive: true);
        Halo.AddTo(cells, Glow);
        SnakeParts.AddFlesh(gun, kind.Radius);
        var body = gun.Add<Body>();
        (body.Kinematic, body.UseGravity) = (true, false);
        SnakeParts.AddColors(gun, Colors, [.. painted]);

        var point = gun.Add<Weakpoint>();
        point.healthMax = HealthOfGun;
        point.points = 1500;
        point.shardDropCount = 0;
        point.destroyOnDeath = false;
        point.immuneToKillSpheres = true;
        point.canBeBlinkedTo = false;
        point.resetScaleOnCleanup = false;
        point.isAffectedByBomb = false;
        point.deathEffectPrefab = Blast;
        point.threatIndicatorAnimator = SnakeParts.AddMark(gun, kind.Radius / 2, leastShare: 0.04f);
        point.onInitialize.Add(() => cells.SetActive(true));
        point.onDeathTakenBack.Add(() => cells.SetActive(true));
        point.onDeathShown.Add(() => cells.SetActive(false));

        var burning = gun.Add<MissileLauncherBossDestroyedWeaponVFX>();
        burning.rendererColorManager = gun.Get<RendererColorManager>();
        AddPoses(animator, gun.Parent!, kind, burning, raisedFlag, $"{name} Retracted");
        return new(AddMuzzle(gun, kind), point);
    }

    private static Gun AddMuzzle(GameObject gun, Kind kind)
    {
        var muzzle = new GameObject("Muzzle", gun);
        muzzle.SetLocalPose(kind.Muzzle.Place, kind.Muzzle.Turn);
        var launcher = muzzle.Add<Gun>();
        launcher.gunBarrelTransforms.Add(muzzle);
        launcher.gunData = new() { muzzleFlashPrefab = Flash, projectileSettings = kind.Shots, ignoreShields = true };
        return launcher;
    }

    private static void AddPoses(Animator animator, GameObject joint, Kind kind, MissileLauncherBossDestroyedWeaponVFX burning, string raisedFlag, string retractedFlag)
    {
        var place = Animated.Position(joint);
        var turn = Animated.Rotation(joint);
        var tint = Animated.Tint(Color.Clear, value => burning.overlayColor = value);
        var embers = Animated.Tint(Color.Clear, value => burning.emissionColor = value);
        var (home, side) = (joint.LocalPosition, MathF.Sign(joint.LocalPosition.X));
        var (shown, hanging) = (Mirrored(kind.Shown), Mirrored(kind.Hanging));

        var layer = animator.AddLayer();
        var rest = layer.State("Rest");
        var raised = layer.State("Raised", new Clip(0.1f).Move(place, _ => shown.Place).Move(turn, _ => shown.Turn));
        var wreck = layer.State("Wreck", new Clip(1.4f, loops: true)
            .Move(place, _ => hanging.Place)
            .Move(turn, _ => hanging.Turn)
            .Move(tint, static _ => Burnt)
            .Move(embers, static time => Coral.Lit(1.6f + 1.4f * MathF.Sin(time * MathF.Tau / 0.7f))));
        layer.FromAny(wreck, 0.5f).When(retractedFlag);
        wreck.To(rest, 1.6f).WhenNot(retractedFlag);
        rest.To(raised, 0.8f).When(raisedFlag);
        raised.To(rest, 0.8f).WhenNot(raisedFlag);

        (Vector3 Place, Quaternion Turn) Mirrored((Vector3 Place, Quaternion Turn) pose) =>
            (home + pose.Place * new Vector3(side, 1, 1), new Quaternion(pose.Turn.X, pose.Turn.Y * side, pose.Turn.Z * side, pose.Turn.W));
    }
}
