using Vorax.Content.Arenas;

namespace Vorax.Content.Match;

/// <summary>
/// Holds the start popup before the player, unseen. Once play begins it comes out of the sky, unrolls the score wall over
/// the arena, and leaves when the match is over.
/// </summary>
public static class Drone
{
    private const float Unseen = 0.5f;
    private const float Approach = 3;
    private const float Departure = 2;
    private const float Growing = 0.6f;

    /// <summary>How far the score wall hangs below it.</summary>
    private const float Mast = 13.5f;

    private const float RotorRadius = 3;
    private const int Rotors = 4;
    private const float ArmLength = 8.5f;
    private const float TurnsPerSecond = 2.5f;

    /// <summary>Where it comes into view, from its place over the arena.</summary>
    private static readonly Vector3 Sky = new(60, 75, 110);

    private static readonly Color Shell = Color.Lerp(MenuColors.Glass, MenuColors.Faint, 0.18f);
    private static readonly Color Lamp = MenuColors.Light.Lit(2.5f);

    private static readonly Mesh Hull = BuildHull();
    private static readonly Mesh Rotor = new MeshBuilder().Paint(MenuColors.Faint.Lit(0.5f))
        .Around(Vector3.UnitY, 3, static blade => blade.Box(new(RotorRadius * 0.48f, 0, 0), new(RotorRadius * 0.9f, 0.08f, 0.5f)))
        .Build("Rotor");

    /// <param name="match">The root of everything that belongs to the match.</param>
    /// <param name="boards">Where the player reads the start popup.</param>
    /// <param name="wall">The middle of the score wall.</param>
    public static DroneWithScreen Add(GameObject match, GameObject boards, Vector3 wall)
    {
        var root = new GameObject("Drone", match);
        root.SetLocalPose(boards.LocalPosition, boards.LocalRotation);
        var drone = root.Add<DroneWithScreen>();
        drone.prefabLevelStartPopup = StartPopup.Template;
        drone.prefabScoreboardPopup = ScoreWall.Template;
        drone.scoreboardUITransform = new GameObject("Place of the score wall", root) { LocalPosition = new(0, -Mast, 0) };
        var animator = root.Add<Animator>();
        Steer(animator, drone, wall + new Vector3(0, Mast, 0));
        Grow(animator, AddBody(root));
        return drone;
    }

    private static void Steer(Animator animator, DroneWithScreen drone, Vector3 place)
    {
        var position = Animated.Position(drone.Object);
        var sky = Vector3.Transform(Sky, drone.Object.LocalRotation);
        var waiting = animator.Base.State("Waiting", new Clip(0).CallAtEnd(drone.NotifyReachedPlayerPosition));
        var coming = animator.Base.State("Coming", new Clip(Unseen + Approach)
            .Move(position, seconds => place + sky * MathF.Pow(1 - Math.Clamp((seconds - Unseen) / Approach, 0, 1), 3))
            .Call(Unseen, drone.NotifyReachedArenaPosition)
            .CallAtEnd(drone.NotifyFinishedRotating));
        var leaving = animator.Base.State("Leaving", new Clip(Departure)
            .Move(position, seconds => place + sky * MathF.Pow(seconds / Departure, 2)));
        waiting.To(coming).When("MoveToArenaPosition");
        coming.To(leaving, blend: 0.4f).WhenNot("MoveToArenaPosition");
        leaving.To(waiting).When("isVisible");
    }

    private static void Grow(Animator animator, GameObject body)
    {
        var scale = Animated.Scale(body);
        var layer = animator.AddLayer();
        var folded = layer.State("Folded", new Clip(0).Move(scale, static _ => Vector3.Zero));
        var full = layer.State("Full", new Clip(Growing).Move(scale, static seconds => new Vector3(Maths.SmoothStep(0, 1, seconds / Growing))));
        folded.To(full).On("ScaleUp");
        full.To(folded, blend: Departure).WhenNot("MoveToArenaPosition");
    }

    private static GameObject AddBody(GameObject root)
    {
        var body = new GameObject("Body", root);
        body.Add<MeshRenderer>().Show(Hull, new Material(SceneryShaders.Still));
        for (int i = 0; i < Rotors; i++)
        {
            // Neighbours turn against each other.
            float turns = i % 2 == 0 ? TurnsPerSecond : -TurnsPerSecond;
            new GameObject("Rotor", body) { LocalPosition = RotorPlace(i) }.Add<MeshRenderer>()
                .Show(Rotor, new Material(SceneryShaders.Turning).With(SceneryShaders.Turn, new Vector4(0, 1, 0, turns)));
        }
        return body;
    }

    private static Vector3 RotorPlace(int index)
    {
        var (sin, cos) = MathF.SinCos(index * MathF.Tau / Rotors);
        return new Vector3(cos * ArmLength, 1.4f, sin * ArmLength);
    }

    private static Mesh BuildHull() => new MeshBuilder()
        .Paint(Shell).Lathe(new(0, -2.2f, 0), new(0, 2.6f, 0), 8, new(0.8f, 0), new(3.4f, 0.4f), new(3, 0.7f), new(1.2f, 1))
        .Paint(Lamp).Torus(new(0, -0.2f, 0), Vector3.UnitY, 3.5f, 0.16f, 16, 4)
        .Paint(Shell).Cylinder(new(0, -2, 0), new(0, -4.6f, 0), 0.5f, 6)
        .Around(Vector3.UnitY, Rotors, static arm => arm
            .Paint(Shell).Cone(new(2.6f, 0.3f, 0), new(ArmLength - RotorRadius, 1.3f, 0), 0.7f, 0.35f, 5)
            .Torus(new(ArmLength, 1.4f, 0), Vector3.UnitY, RotorRadius, 0.32f, 16, 5)
            .Paint(Lamp).Sphere(new(ArmLength + RotorRadius, 1.4f, 0), 0.38f, 0))
        .Build("Drone");
}
