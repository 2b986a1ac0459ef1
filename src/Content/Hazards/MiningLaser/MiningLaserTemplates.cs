using static Vorax.Places.MovingMiningLaserTrigger;

namespace Vorax.Content.Hazards;

/// <summary>
/// Beams that cut into the ground: a great one that stands, and a group that sweeps. A place or a level holds them; waves
/// tell them what to do with the triggers below, in place of an enemy.
/// </summary>
public static class MiningLaserTemplates
{
    private const float Reach = 260;
    private const float GreatWidth = 3;

    // Three times a second: whoever crosses it at full speed lives.
    private const float GreatDamage = 1.5f;
    private const float GreatDamageOnEasy = 0.4f;
    private const float SweepingWidth = 3.6f;
    private const float WarningTime = 1.2f;

    private static readonly Material Metal = new(Shaders.Lit, "Mining laser");
    private static readonly Mesh Drill = BuildDrill();
    private static readonly Material AimLight = new Material(Shaders.Unlit) { Color = EnemyPalette.Amber.Lit(2.4f) };
    private static readonly Mesh Aim = new MeshBuilder().Cylinder(Vector3.Zero, new(0, -Reach, 0), 0.45f, 5).Build("Aim of a drill");
    private static readonly Template Beam = Beams.OfEnemy("Mining Beam", EnemyPalette.Amber, Reach, SweepingWidth);

    /// <summary>Burns straight down from where it is put, from the beginning of the match to its end.</summary>
    public static readonly Template Great = new("Mining laser", static root =>
    {
        AddDrill(root, 3);
        // It shows where it is going to burn.
        new GameObject("Aim", root).Add<MeshRenderer>().Show(Aim, AimLight).CastsShadow = false;
        var head = new GameObject("Beam", root) { LocalRotation = Maths.Euler(90, 0, 0) };
        Beams.AddOfPlace(head, EnemyPalette.Amber, Reach, GreatWidth, LevelSettings.difficulty.Choose(GreatDamageOnEasy, GreatDamage, GreatDamage));
        head.Add<MiningLaser>();
    });

    /// <summary>Waits for a wave to send its beams. Put it as high as they shall hang.</summary>
    public static readonly Template Sweeping = new("Moving mining laser", static root =>
    {
        root.Add<RotationalMovement>().rotationRate = new Vector3(0, 8, 0);
        var sweep = root.Add<MovingMiningLaser>();
        sweep.laserPrefab = Beam;
        sweep.prefabRotationalContainer = Turning;
        sweep.prefabMovementControllerContainer = Roaming;
        sweep.prefabMovingLaserTarget = Goal;
    });

    private static readonly Template Turning = new("Turning drill", static root =>
    {
        AddDrill(root, 1);
        root.Add<RotationalMovement>();
    });

    private static readonly Template Roaming = new("Roaming drill", static root =>
    {
        AddDrill(root, 1);
        root.Add<MovementController>().movementSettings = new MovementSettings { acceleration = 2.5f, lookAtTargetDirection = false };
    });

    private static readonly Template Goal = new("Drill's goal", static _ => { });

    /// <summary>The great one grows to a width, in metres to each side, and stays so.</summary>
    /// <param name="to">The new width.</param>
    /// <param name="from">What the last one has left, or it would shrink before it grows.</param>
    /// <param name="seconds">For which it grows.</param>
    public static Template Widen(float to, float from = GreatWidth, float seconds = 2) => new($"Mining laser to {to} m", root =>
    {
        var trigger = root.Add<MiningLaserScaleTrigger>();
        trigger.scaleCurve = Curve.EaseInOut(0, from, seconds, to);
        trigger.delay = WarningTime;
    });

    /// <summary>Beams that turn in rosettes.</summary>
    public static Template Circle(int count, float radius = 40, float subRadius = 34) => new($"{count} circling beams", root =>
    {
        var trigger = root.Add<MovingMiningLaserTrigger>();
        trigger.triggerMode = MovingMiningLaserTriggerMode.Spirograph;
        trigger.laserCount = count;
        trigger.laserSpawnRadius = radius;
        trigger.subRadius = subRadius;
        trigger.subAngleOffset = 360f / count;
        trigger.subRotationSpeed = 28;
    });

    /// <summary>Beams that cross the arena in straight runs.</summary>
    public static Template Roam(int count, float speed = 8) => new($"{count} roaming beams", root =>
    {
        var trigger = root.Add<MovingMiningLaserTrigger>();
        trigger.triggerMode = MovingMiningLaserTriggerMode.Straight;
        trigger.laserCount = count;
        trigger.laserSpawnRadius = 70;
        trigger.movementSpeed = speed;
    });

    public static readonly Template End = new("No more beams", static root =>
        root.Add<MovingMiningLaserTrigger>().triggerAction = MovingMiningLaserTriggerAction.Despawn);

    private static void AddDrill(GameObject root, float size) =>
        new GameObject("Drill", root) { LocalScale = new Vector3(size) }.Add<MeshRenderer>().Show(Drill, Metal);

    private static Mesh BuildDrill()
    {
        var drill = new MeshBuilder().Paint(EnemyPalette.Hull)
            .Lathe(new(0, -3.4f, 0), new(0, 5, 0), 8, new(0, 0), new(2.2f, 0), new(3.4f, 0.35f), new(3, 0.7f), new(1.2f, 0.95f), new(0, 1));
        drill.Paint(EnemyPalette.Amber.Lit(1.6f)).Torus(new(0, -3.3f, 0), Vector3.UnitY, 2.3f, 0.35f, 14, 4);
        drill.Around(Vector3.UnitY, 3, static arm =>
        {
            arm.Paint(EnemyPalette.Plate).Box(new(0, 1, 5), new(0.8f, 0.8f, 4));
            arm.Paint(EnemyPalette.Edge).Torus(new(0, 1, 8), Vector3.UnitY, 1.9f, 0.3f, 12, 4);
        });
        return drill.Build("Drill");
    }
}
