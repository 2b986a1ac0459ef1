namespace Vorax.Scenarios;

/// <summary>Turns a player's view as a hand with a mouse does.</summary>
internal sealed class Gaze(GrapplePlayer player, ScriptedActions keys, float degreesPerSecond)
{
    /// <summary>Layers that nobody sees through: rock, and bodies that one bumps into.</summary>
    public static readonly int Opaque = Layers.Mask(Layers.Environment, Layers.EnemyTouch);

    /// <returns>Degrees that are left to turn.</returns>
    public float LookAt(Vector3 point)
    {
        var (right, up) = To(point);
        float angle = MathF.Sqrt(right * right + up * up);
        float share = Math.Min(1, degreesPerSecond * player.Clock.UnscaledDeltaTime / Math.Max(angle, 0.001f));
        keys.Turn(right * share, up * share);
        return angle * (1 - share);
    }

    /// <summary>Degrees to the right and upwards from the middle of the view.</summary>
    public (float Right, float Up) To(Vector3 point)
    {
        var head = player.hmdTransform;
        var now = Maths.ToEuler(head.Rotation);
        var wanted = Maths.ToEuler(Maths.LookRotation(point - head.Position));
        return (Maths.DeltaAngle(now.Y, wanted.Y), Maths.DeltaAngle(wanted.X, now.X));
    }
}
