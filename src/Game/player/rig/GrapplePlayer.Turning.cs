namespace Vorax.Player;

// Turning the whole player about the vertical: by stick, by the game, or back to the front.
public sealed partial class GrapplePlayer
{
    private const float AutomaticTurnRest = 0.2f;

    // The tuning counts frames of the display that it was made on.
    private const float TunedFrameRate = 72;

    /// <summary>Degrees of one snap or smooth turn.</summary>
    public float turnAngle = 45;
    public float smoothTurnTime = 0.2f;
    public Curve smoothTurnAnimationCurve = Curve.EaseInOut(0, 0, 1, 1);

    /// <summary>Degrees a second.</summary>
    public float continuousTurnMaxSpeed = 180;
    public float continuousTurnAccel = 30;
    public float continuousTurnDecel = 80;

    private float continuousTurnSpeed;
    private bool readyForStickTurn = true;
    private Routine? smoothTurn;
    private Routine? automaticTurn;

    /// <summary>The game turns the player, or did so a moment ago.</summary>
    public bool isTurningOffRebound => automaticTurn is { IsRunning: true };

    private float Yaw
    {
        get => Maths.ToEuler(Object.Rotation).Y;
        set => Object.Rotation = Maths.Euler(0, value, 0);
    }

    private void UpdateTurning()
    {
        if (InputManager.Instance is not { } input)
            return;
        var stick = rules.HasBoosterAndFeet ? Vector2.Zero : input.controllerL.thumbstick;
        if (stick == Vector2.Zero)
            stick = input.controllerR.thumbstick;
        if (stick == Vector2.Zero)
            readyForStickTurn = true;
        if (isTurningOffRebound || smoothTurn is { IsRunning: true })
            return;
        TurnByStick(stick);
        if (GameSettingsManager.turn180Active && readyForStickTurn)
            readyForStickTurn = !Turn180(stick);
    }

    // One deflection gives one turn; only the continuous mode goes on.
    private void TurnByStick(Vector2 stick)
    {
        switch (GameSettingsManager.turningMode)
        {
            case GameSettings.TurningModes.Continuous:
                readyForStickTurn &= !ContinuousTurn(stick);
                break;
            case GameSettings.TurningModes.Smooth when readyForStickTurn:
                readyForStickTurn = !SmoothTurn(stick);
                break;
            case GameSettings.TurningModes.Snap when readyForStickTurn:
                readyForStickTurn = !SnapTurn(stick);
                break;
        }
    }

    private static bool PointsSideways(Vector2 stick) => stick.X != 0 && MathF.Abs(stick.X) >= MathF.Abs(stick.Y);

    public bool SnapTurn(Vector2 input)
    {
        if (!PointsSideways(input))
            return false;
        Yaw += turnAngle * MathF.Sign(input.X);
        return true;
    }

    public bool SmoothTurn(Vector2 input)
    {
        if (!PointsSideways(input))
            return false;
        smoothTurn?.Stop();
        smoothTurn = StartRoutine(TurnBy(turnAngle * MathF.Sign(input.X)));
        return true;
    }

    public bool ContinuousTurn(Vector2 input)
    {
        float frames = Clock.UnscaledDeltaTime * TunedFrameRate;
        bool isTurning = input.X != 0 && MathF.Abs(input.X) > MathF.Abs(input.Y);
        if (isTurning)
        {
            float faster = continuousTurnSpeed + input.X * continuousTurnAccel * frames;
            continuousTurnSpeed = Math.Clamp(faster, -continuousTurnMaxSpeed, continuousTurnMaxSpeed);
        }
        else
        {
            continuousTurnSpeed = Maths.MoveTowards(continuousTurnSpeed, 0, continuousTurnDecel * frames);
        }
        if (continuousTurnSpeed != 0)
            Yaw += continuousTurnSpeed * Clock.UnscaledDeltaTime;
        return isTurning;
    }

    /// <summary>Turns round when the stick is pulled back.</summary>
    public bool Turn180(Vector2 input)
    {
        if (input.Y >= 0 || MathF.Abs(input.X) > MathF.Abs(input.Y))
            return false;
        Yaw += 180;
        return true;
    }

    public void TurnTowardsVelocity() => TurnTowardsDirection(Maths.ToEuler(Maths.LookRotation(rigidbody!.Velocity)));

    /// <summary>Turns the player until the eyes look that way.</summary>
    public void TurnTowardsDirection(Vector3 eulerAngles)
    {
        automaticTurn?.Stop();
        smoothTurn?.Stop();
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
