namespace Vorax.Scenarios;

/// <summary>
/// Gets to a place as players of the hub do: from rope to rope for the way, and the last bit on the booster, which he points where he wants
/// to be pushed.
/// </summary>
internal sealed class RocketPilot : IPilot
{
    private const float DegreesPerSecond = 500;

    // Energy, in the booster's seconds times its cost: he leaves the rope with the one and looks for one with the other.
    private const float Enough = 0.9f;
    private const float Empty = 0.15f;

    /// <summary>With less the booster does not light, and who has just come back would hang there for ever.</summary>
    private const float LeastToLight = 0.1f;

    /// <summary>Farther away a rope is better.</summary>
    private const float LongestThrust = 170;

    /// <summary>Metres a second that the booster gives in a second.</summary>
    private const float Thrust = 30;
    private const float LongestPulse = 0.3f;
    private const float ShortestTime = 0.5f;

    private readonly GrapplePlayer rig;
    private readonly ScriptedActions keys;
    private readonly SwingBot legs;
    private readonly Gaze gaze;
    private bool isOnRope = true;
    private float due;

    public RocketPilot(GrapplePlayer rig, ScriptedActions keys, float speed)
    {
        (this.rig, this.keys, Speed) = (rig, keys, speed);
        legs = new SwingBot(rig, keys) { WantedSpeed = speed };
        gaze = new Gaze(rig, keys, DegreesPerSecond);
        GameSettingsManager.rocketBoosterDirection = GameSettings.RocketBoosterDirection.Forward;
    }

    public float Speed { get; }

    public Vector3 Goal { get; set; }

    /// <summary>What he looks at while he hangs on a rope.</summary>
    public Vector3? Watched { get; set; }

    /// <summary>Less than 1: he uses the booster sooner, for short mends, and seldom waits for it.</summary>
    public float Patience { get; init; } = 1;

    public float AimError => isOnRope ? legs.AimError : float.PositiveInfinity;

    /// <summary>Call it once a frame.</summary>
    public void Play()
    {
        var way = Goal - rig.Position;
        isOnRope = rig.remainingSlowmoTime < Math.Max((isOnRope ? Enough : Empty) * Patience, LeastToLight) || way.Length() > LongestThrust || Watched is not null;
        if (isOnRope)
        {
            keys.Release(PlayerAction.Boost);
            legs.Goal = Goal;
            legs.Watched = Watched;
            legs.Play();
            return;
        }
        legs.LetGo();
        var push = PushTo(way);
        float left = gaze.LookAt(rig.hmdTransform.Position + Maths.NormalizeSafely(push) * 100);
        // As many pulses as it takes: thrust is dear.
        due = Math.Clamp(due + push.Length() * rig.Clock.DeltaTime / Thrust, 0, LongestPulse);
        bool burns = due > 0 && left < 30;
        due -= burns ? rig.Clock.DeltaTime : 0;
        keys.Hold(PlayerAction.Boost, burns ? 1 : 0);
    }

    // What a body needs besides gravity to be there in time.
    private Vector3 PushTo(Vector3 way)
    {
        float time = Math.Max(way.Length() / Speed, ShortestTime);
        return 2 * (way - rig.Velocity * time) / (time * time) - rig.World.Physics.Gravity;
    }
}
