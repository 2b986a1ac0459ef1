/*
 * Builds the enemy that fires a sweeping beam, and holds the meshes, look and effects that it is
 * made of. Build starts with the shared body from EnemyBody, whose parts the later steps fetch, so
 * that call has to come before the petals and sounds. The muzzle hangs from a separate sweep pivot
 * and the warning from the muzzle, so one rotation clip swings all of them together. The petals
 * hang from the body's model instead and follow an animator with a condition named Open.
 */
using Vorax.Content.Sounds;
using static Vorax.Content.Enemies.EnemyMeshes;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Enemies;

/// <summary>
/// A bud that stands in the air and opens before it burns everything in a line. One shot closes it again.
/// </summary>
public static class ScorcherTemplate
{
    /// <summary>
    /// Beam and warning line both take this length, so the warning shows the whole stretch that
    /// will burn.
    /// </summary>
    private const float Reach = 260;
    private const float BeamRadius = 2.6f;
    /// <summary>
    /// Half of a sweep: the muzzle turns from 40 degrees on one side to 40 on the other, 80 in all.
    /// </summary>
    private const float SweepDegrees = 40;
    private const int Petals = 4;

    public static readonly Template Template = new("Scorcher", Build);

    /// <summary>
    /// Reads Template, so it must stay below it: static fields are set in the order of the text,
    /// and above it this would receive null.
    /// </summary>
    internal static readonly EnemyKind Kind = new(6, Template) { Most = 10 };

    // Stand first: the look is built from them.
    private static readonly Mesh Petal = new MeshBuilder()
        .Paint(Plate).Extrude([new(-0.75f, 0), new(-0.85f, 1), new(0, 2.9f), new(0.85f, 1), new(0.75f, 0)], 0.2f, 0.85f)
        .Paint(Shining(Rose)).At(new(0, 0, -0.12f)).Extrude([new(-0.12f, 0.5f), new(0, 2.5f), new(0.12f, 0.5f)], 0.06f)
        .Build("Petal");

    private static readonly EnemyLook Look = new(BuildMesh(), Rose);
    private static readonly Template Arrival = SpawnEffects.Make("Scorcher Arrival", Rose, Amber);
    internal static readonly Template Beam = Beams.OfEnemy("Scorcher Beam", Rose, Reach, BeamRadius, damage: 2);

    /// <summary>
    /// Copies the reference to Petal while it is initialised, so Petal has to be declared above.
    /// From near, a petal and three splinters fly; from afar only crumbs.
    /// </summary>
    private static readonly Template Death =
        DeathEffects.Make("Scorcher Death", Rose, [Petal, .. Splinters(Hull, Plate, Rose)], [Crumb(Plate)]);

    private static void Build(GameObject root)
    {
        // A pivot beside the body, not inside it: the clips turn muzzle and beam while the body
        // keeps its own heading.
        var sweep = new GameObject("Sweep", root);
        var enemy = EnemyBody.AddTo<LaserEnemy>(root, Look, radius: 1.8f);
        enemy.type = PlayerEntity.PlayerEntityType.Scorcher;
        enemy.healthMax = 4;
        enemy.points = 200;
        enemy.enemyPriority = 3;
        enemy.spawnEffectPrefab = Arrival;
        enemy.deathEffectPrefab = Death;
        enemy.chargeDuration = 1.1f;
        enemy.fireDuration = 2;
        // Every second beam sweeps about the place where the last one stood.
        enemy.attackAnimations =
        [
            LaserEnemyAttackAnimations.AimAtPlayer, LaserEnemyAttackAnimations.LeftToRight,
            LaserEnemyAttackAnimations.AimAtPlayer, LaserEnemyAttackAnimations.RightToLeft,
        ];
        // Reads fireDuration back, so that must be set before. Each sweep then lasts exactly as
        // long as the beam, 2 seconds.
        enemy.attackAnimator = AddSweeps(sweep, enemy.fireDuration);
        root.Add<MovementController>().movementSettings = new MovementSettings { rotationSpeed = 5 };
        root.Add<MakeWay>();
        root.Add<PointOfInterest>();

        var muzzle = new GameObject("Gun", sweep) { LocalPosition = new(0, 0, 1.2f) };
        muzzle.Add<Gun>().gunBarrelTransforms.Add(muzzle);
        var launcher = root.Add<LauncherController>();
        launcher.projectileSettings = new ProjectileSettings { prefab = Beam, force = 0 };
        launcher.predictedPositionLeadTime = 1.35f;
        enemy.lockedObject = AddWarning(muzzle);
        // The rigidbody's object is the model that hits knock about, so the petals move along with
        // it. EnemyBody.AddTo has set it, hence no null check.
        AddPetals(root, enemy.physicsResponseRigidbody!.Object);
        PresenceSounds.AddTo(root.Find(EnemyBody.Living)!, enemy.type);
    }

    private static ClipPlayer AddSweeps(GameObject sweep, float seconds)
    {
        var turn = Animated.Rotation(sweep);
        var player = sweep.Add<ClipPlayer>();
        // A clip of no length that puts the pivot back to straight ahead.
        player.Add("Idle", new Clip(0).Move(turn, static _ => Quaternion.Identity));
        player.Add("Left to Right", Turn(0, -SweepDegrees));
        player.Add("Right to Left", Turn(0, SweepDegrees));
        player.Add("Up to Down", Turn(-SweepDegrees, 0));
        player.Add("Down to Up", Turn(SweepDegrees, 0));
        // A whole cosine wave: 40 degrees at the start, -40 after half the time and 40 again at
        // the end, so the loop closes without a jump.
        player.Add("Slice Vertical", new Clip(seconds, loops: true)
            .Move(turn, time => Maths.Euler(SweepDegrees * MathF.Cos(time / seconds * MathF.Tau), 0, 0)));
        return player;

        // The factor runs from 1 to -1. With y = -40 and 2 seconds the angle is -40 at the start,
        // 0 after one second and 40 at the end.
        Clip Turn(float x, float y) =>
            new Clip(seconds).Move(turn, time => Maths.Euler(x * (1 - 2 * time / seconds), y * (1 - 2 * time / seconds), 0));
    }

    /// <summary>Light that gathers, and a thin line where the beam is going to be.</summary>
    private static GameObject AddWarning(GameObject muzzle)
    {
        var warning = new GameObject("Warning", muzzle);
        EffectLibrary.Gather(warning, Rose, 4);
        var line = warning.Add<LineRenderer>();
        // Points are relative to the muzzle, so the line turns with each sweep without being set
        // again.
        line.UsesWorldSpace = false;
        line.Width = Curve.Constant(0.35f);
        line.Colors = new ColorGradient(Rose.Lit(2.5f), Rose.Lit(1.2f).WithAlpha(0.6f));
        line.SetPoints([Vector3.Zero, new Vector3(0, 0, Reach)]);
        warning.SetActive(false);
        return warning;
    }

    // Closed they are a bud, open a flower: the outline alone tells what is coming.
    private static void AddPetals(GameObject root, GameObject model)
    {
        const float OpeningTime = 0.5f;
        var crown = new GameObject("Crown", model) { LocalPosition = new(0, 0, -0.3f) };
        var opening = new Clip(OpeningTime);
        var closing = new Clip(OpeningTime);
        // EnemyBody.AddTo put this on the root. Petals join its renderers so that they show hits
        // and states together with the body.
        var painter = root.Get<RendererColorManager>()!;
        for (int i = 0; i < Petals; i++)
        {
            var hinge = new GameObject("Petal", crown);
            var side = Maths.Euler(0, 0, i * 360f / Petals + 45);
            // The tilt comes first, then the turn to the petal's side. At 107 degrees a tip 2.9
            // long ends about 0.1 from the axis and 2.8 ahead, so the tips nearly meet; at -12 it
            // stands almost straight out.
            var closed = side * Maths.Euler(107, 0, 0);
            var open = side * Maths.Euler(-12, 0, 0);
            hinge.SetLocalPose(Vector3.Transform(new Vector3(0, 0.95f, 0), side), closed);
            painter.renderers.Add(hinge.Add<MeshRenderer>().Show(Petal, Skin));
            var turn = Animated.Rotation(hinge);
            // The root makes opening quick at first: half open after 0.125 of the 0.5 seconds,
            // where the even closing needs 0.25.
            opening.Move(turn, time => Maths.Slerp(closed, open, MathF.Sqrt(time / OpeningTime)));
            closing.Move(turn, time => Maths.Slerp(open, closed, time / OpeningTime));
        }
        // Bud has no clip and relies on the closed pose set above. Nothing leads back to it,
        // because Fading ends in that same pose and can open again from there.
        var states = crown.Add<Animator>().Base;
        var bud = states.State("Bud");
        var flower = states.State("Flower", opening);
        var fading = states.State("Fading", closing);
        bud.To(flower).When("Open");
        flower.To(fading).WhenNot("Open");
        fading.To(flower).When("Open");
    }

    private static Mesh BuildMesh() => new MeshBuilder()
        .Paint(Hull).Crystal(new(0, 0, -2.4f), new(0, 0, 0.9f), 1.05f, 8, 0.7f)
        .Paint(Edge).Torus(new(0, 0, -0.3f), Vector3.UnitZ, 1.05f, 0.16f, 12, 5)
        .Paint(Shining(Rose)).Sphere(new(0, 0, 0.45f), 0.62f, 1)
        .Paint(Shining(Amber)).Cone(new(0, 0, -2.1f), new(0, 0, -2.6f), 0.2f, 0.05f, 6)
        .Build("Scorcher");
}
