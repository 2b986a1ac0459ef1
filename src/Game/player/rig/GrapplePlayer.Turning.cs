namespace Vorax.Player;

// Turning the whole player about the vertical: by the game, or back to the front.
public sealed partial class GrapplePlayer
{
    private const float AutomaticTurnRest = 0.2f;

    public float smoothTurnTime = 0.2f;
    public Curve smoothTurnAnimationCurve = Curve.EaseInOut(0, 0, 1, 1);

    private Routine? automaticTurn;

    /// <summary>The game turns the player, or did so a moment ago.</summary>
    public bool isTurningOffRebound => automaticTurn is { IsRunning: true };

    private float Yaw
    {
        get => Maths.ToEuler(Object.Rotation).Y;
        set => Object.Rotation = Maths.Euler(0, value, 0);
    }

    public void TurnTowardsVelocity() => TurnTowardsDirection(Maths.ToEuler(Maths.LookRotation(rigidbody!.Velocity)));

    /// <summary>Turns the player until the eyes look that way.</summary>
    public void TurnTowardsDirection(Vector3 eulerAngles)
    {
        automaticTurn?.Stop();
        automaticTurn = StartRoutine(TurnAutomatically(eulerAngles.Y - HeadYaw));
    }

    private IEnumerator<Wait> TurnAutomatically(float goal)
    {
        yield return Wait.Run(TurnBy(Maths.DeltaAngle(Yaw, goal)));
        yield return Wait.RealSeconds(AutomaticTurnRest);
    }

    private IEnumerator<Wait> TurnBy(float angle)
    {
        float from = Yaw;
        for (float elapsed = 0; elapsed < smoothTurnTime; elapsed += Clock.UnscaledDeltaTime)
        {
            Yaw = from + angle * smoothTurnAnimationCurve.Evaluate(elapsed / smoothTurnTime);
            yield return Wait.Frame;
        }
        Yaw = from + angle;
    }

    // Of where the eyes look: the angles of a head that leans a little while it looks straight up would mean nothing.
    private float HeadYaw
    {
        get
        {
            var ahead = Vector3.Transform(Vector3.UnitZ, hmdTransform.LocalRotation);
            return MathF.Atan2(ahead.X, ahead.Z) * Maths.RadiansToDegrees;
        }
    }

    /// <summary>A frame later the eyes look where the rig looks now: call it when the rig has been put somewhere.</summary>
    /// <param name="resetPosition">Also puts the eyes above the rig's middle.</param>
    public void RecenterPlayer(bool resetPosition) => StartRoutine(Recenter(Yaw, resetPosition));

    private IEnumerator<Wait> Recenter(float facing, bool resetPosition)
    {
        yield return Wait.Frame;
        Yaw = facing - HeadYaw;
        Get<DeskHands>()?.LevelView();
        if (!resetPosition)
            yield break;
        var offset = hmdTransform.Position - Position;
        Position -= offset with { Y = 0 };
    }

    public void LookInDirection(Vector3 direction) => Yaw = Maths.ToEuler(Maths.LookRotation(direction)).Y - HeadYaw;

    public void ResetPlaySpace() => Object.Rotation = Quaternion.Identity;

    private void FaceForward() => Yaw = 0;
}
