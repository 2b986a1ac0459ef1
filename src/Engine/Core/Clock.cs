namespace Vorax.Engine;

/// <summary>
/// The clocks of a world: scaled game time, unscaled time, and the physics step, whose number per real second stays the
/// same however slow game time runs.
/// </summary>
public sealed class Clock
{
    /// <summary>The longest frame, in seconds. After a longer one the game slows down instead of jumping ahead.</summary>
    public const float LongestFrame = 0.1f;

    private const float StepAtStandstill = 0.00002f;

    private float scale = 1;
    private float frameDelta;
    private double stepsDue;
    private (double Game, double Real) sceneLoadedAt;

    /// <summary>Speed of game time. 0 stops it: no physics step runs, while frames go on.</summary>
    public float Scale
    {
        get => scale;
        set => scale = Math.Max(0, value);
    }

    /// <summary>Physics steps per real second, however slow game time runs.</summary>
    public float PhysicsRate { get; set; } = 80;

    /// <summary>Game time that one physics step covers. Faster game time takes more steps, not longer ones.</summary>
    public float PhysicsDelta => scale > 0 ? Math.Min(scale, 1) / PhysicsRate : StepAtStandstill;

    /// <summary>Game time since the last frame; inside a physics step, that step's length.</summary>
    public float DeltaTime => InPhysicsStep ? PhysicsDelta : frameDelta;

    public float UnscaledDeltaTime { get; private set; }

    public double Time { get; private set; }

    public double UnscaledTime { get; private set; }

    /// <summary>The same; inside a physics step, the moment that this step stands for.</summary>
    public double UnscaledMoment => InPhysicsStep ? UnscaledTime - stepsDue / (PhysicsRate * Math.Max(scale, 1)) : UnscaledTime;

    /// <summary>
    /// Game time since the present scene came up. Shaders count in it: after hours of play <see cref="Time"/> is too large for
    /// a float to tell one frame from the next.
    /// </summary>
    public float TimeSinceSceneLoad => (float)(Time - sceneLoadedAt.Game);

    /// <summary>The same in unscaled time.</summary>
    public float UnscaledTimeSinceSceneLoad => (float)(UnscaledTime - sceneLoadedAt.Real);

    public long FrameNumber { get; private set; }

    public bool InPhysicsStep { get; internal set; }

    /// <summary>How far drawing stands between the last two physics steps, 0 to 1.</summary>
    public float StepFraction => (float)Math.Clamp(stepsDue, 0, 1);

    /// <summary>As if the world had run for so long already. Only before its first frame.</summary>
    internal void Age(double seconds)
    {
        Time += seconds;
        UnscaledTime += seconds;
    }

    internal void MarkSceneLoaded()
    {
        sceneLoadedAt = (Time, UnscaledTime);
        // A frame that brings a scene to life takes long already: physics begins with the next.
        stepsDue = 0;
    }

    internal void BeginFrame(float realSeconds)
    {
        UnscaledDeltaTime = Math.Clamp(realSeconds, 0, LongestFrame);
        frameDelta = UnscaledDeltaTime * scale;
        Time += frameDelta;
        UnscaledTime += UnscaledDeltaTime;
        FrameNumber++;
        if (scale > 0)
            stepsDue += UnscaledDeltaTime * (double)PhysicsRate * Math.Max(scale, 1);
    }

    internal bool TakePhysicsStep()
    {
        // The tiny allowance keeps rounding from shifting a step by a whole frame.
        if (stepsDue < 1 - 1e-6 || scale <= 0)
            return false;
        stepsDue = Math.Max(0, stepsDue - 1);
        return true;
    }
}
