namespace Vorax;

/// <summary>
/// The speed of game time: normal, altered (slow motion, a boss's rush) or paused. Whoever wants to change it asks here;
/// blends run in real time. What does not fit the present state is ignored.
/// </summary>
public sealed class TimeManager : Singleton<TimeManager>
{
    public enum State
    {
        Normal = 0,
        Altered = 1,
        Pausing = 2,
        Paused = 3,
        Unpausing = 4,
    }

    private const float ShortestBlend = 0.01f;

    private static readonly ValueName GameTimeName = "_GameTime";

    /// <summary>How far a pause is undone, 0 to 1.</summary>
    public Curve pauseTimeTransitionCurve = Curve.EaseInOut(0, 0, 1, 1);
    public float pauseTimeTransitionDuration = 0.5f;

    /// <summary>How much of the old scale is left, from 1 to 0.</summary>
    public Curve slowTimeScaleTransitionCurve = Curve.EaseInOut(0, 1, 1, 0);
    public float slowTimeScaleTransitionDuration = 1;

    private Routine? pauseBlend;
    private Routine? alterBlend;

    /// <summary>Hears every write of the scale, also one that changes nothing.</summary>
    public static event Action<float>? OnTimeScaleChanged
    {
        add => Now.ScaleChanged += value;
        remove => Now.ScaleChanged -= value;
    }

    public static event Action<float>? OnNormalTimeScaleChanged
    {
        add => Now.NormalScaleChanged += value;
        remove => Now.NormalScaleChanged -= value;
    }

    public static event Action<float>? OnAlteredTimeScaleChanged
    {
        add => Now.AlteredScaleChanged += value;
        remove => Now.AlteredScaleChanged -= value;
    }

    /// <summary>True when a pause begins, false when it has been blended out.</summary>
    public static event Action<bool>? OnTimePaused
    {
        add => Now.Paused += value;
        remove => Now.Paused -= value;
    }

    public static State state => Now.State;

    public static float timeScale => Now.Scale;

    public static float normalTimeScale => Now.NormalScale;

    public static float alteredTimeScale => Now.AlteredScale;

    /// <summary>
    /// Time since the last frame, scaled once more than the clock scales it: slow motion slows what counts in it twice.
    /// The game's tuning rests on that.
    /// </summary>
    public static float deltaTime => World.Current.Clock.DeltaTime * timeScale;

    /// <summary>Length of a physics step, scaled like <see cref="deltaTime"/>.</summary>
    public static float fixedDeltaTime => World.Current.Clock.PhysicsDelta * timeScale;

    public static bool isPaused => Now.IsPaused;

    public static bool readyToUnpause => state == State.Paused;

    private static GameTime Now => World.Current.Shared<GameTime>();

    /// <summary>Blends game time to a standstill.</summary>
    public static void Pause()
    {
        if (isPaused || Instance is not { } manager)
            return;
        UndoAlterTimeScale(silent: false, immediate: true);
        manager.pauseBlend?.Stop();
        Now.Enter(State.Pausing);
        manager.pauseBlend = manager.StartRoutine(manager.BlendToStandstill());
    }

    /// <summary>Blends back to normal, once game time stands still.</summary>
    public static void Unpause()
    {
        if (!readyToUnpause || Instance is not { } manager)
            return;
        manager.pauseBlend?.Stop();
        manager.pauseBlend = manager.StartRoutine(manager.BlendFromStandstill());
    }

    /// <summary>By which whatever all see alike moves: game time at home, online the time that all share.</summary>
    public static double moment => World.Current.Network is { } network ? network.Time : World.Current.Clock.Time;

    /// <summary>Blends into an altered scale.</summary>
    /// <param name="stopActiveSlowTime">False lets an older blend go on beside this one.</param>
    public static void AlterTimeScale(float timeScale, bool stopActiveSlowTime, float transitionDurationMultiplier, bool silent)
    {
        if (isPaused || Instance is not { } manager)
            return;
        if (stopActiveSlowTime)
            manager.alterBlend?.Stop();
        Now.Enter(State.Altered);
        manager.Announce("UI_Activate_Slow_Motion", silent);
        float seconds = Math.Max(ShortestBlend, manager.slowTimeScaleTransitionDuration * transitionDurationMultiplier);
        manager.alterBlend = manager.StartRoutine(manager.BlendAlteredScale(timeScale, seconds));
    }

    /// <summary>Sets an altered scale at once, without a sound.</summary>
    public static void UpdateAlteredTimeScale(float timeScale)
    {
        if (isPaused)
            return;
        Instance?.alterBlend?.Stop();
        Now.Enter(State.Altered);
        Now.AlteredScale = timeScale;
    }

    /// <summary>Goes from an altered scale back to the normal one.</summary>
    public static void UndoAlterTimeScale(bool silent, bool immediate)
    {
        if (state != State.Altered || Instance is not { } manager)
            return;
        manager.alterBlend?.Stop();
        manager.Announce("UI_Deactivate_Slow_Motion", silent);
        if (immediate)
            EndAlteredScale();
        else
            manager.alterBlend = manager.StartRoutine(manager.BlendOutAlteredScale());
    }

    /// <summary>Ends an altered scale at once. During a pause the new scale holds from its end.</summary>
    public static void SetNormalTimeScale(float timeScale)
    {
        Now.Enter(State.Normal);
        Now.NormalScale = timeScale;
    }

    protected override void Initialize() => World.Scenes.Loaded += BeginScene;

    protected override void OnFrame() => World.Drawing.Globals.Set(GameTimeName, Clock.TimeSinceSceneLoad);

    protected override void OnDestroy() => World.Scenes.Loaded -= BeginScene;

    private void BeginScene(string scene)
    {
        pauseBlend?.Stop();
        alterBlend?.Stop();
        Now.Reset(mayTouchClock: World.FindAny<IAnnouncedMatch>() is not { isMultiplayer: true });
    }

    private void Announce(string sound, bool silent)
    {
        if (!silent)
            World.Sound.Post(sound, Object);
    }

    private IEnumerator<Wait> BlendToStandstill()
    {
        float from = timeScale;
        for (float left = 1; left > 0;)
        {
            left = Math.Max(0, left - Clock.UnscaledDeltaTime / pauseTimeTransitionDuration);
            Now.PauseScale = Maths.Lerp(0, from, pauseTimeTransitionCurve.Evaluate(left));
            yield return Wait.Frame;
        }
        Now.PauseScale = 0;
        Now.Enter(State.Paused);
    }

    private IEnumerator<Wait> BlendFromStandstill()
    {
        Now.Enter(State.Unpausing);
        float goal = normalTimeScale;
        for (float done = 0; done < 1;)
        {
            done = Math.Min(1, done + Clock.UnscaledDeltaTime / pauseTimeTransitionDuration);
            Now.PauseScale = Maths.Lerp(0, goal, pauseTimeTransitionCurve.Evaluate(done));
            yield return Wait.Frame;
        }
        Now.PauseScale = goal;
        Now.Enter(State.Normal);
    }

    private IEnumerator<Wait> BlendAlteredScale(float goal, float seconds)
    {
        float from = timeScale;
        for (float done = 0; done < 1;)
        {
            done = Math.Min(1, done + Clock.UnscaledDeltaTime / seconds);
            Now.AlteredScale = Maths.Lerp(goal, from, slowTimeScaleTransitionCurve.Evaluate(done));
            yield return Wait.Frame;
        }
        Now.AlteredScale = goal;
    }

    private IEnumerator<Wait> BlendOutAlteredScale()
    {
        float from = timeScale;
        for (float left = 1; left > 0;)
        {
            left = Math.Max(0, left - Clock.UnscaledDeltaTime / slowTimeScaleTransitionDuration);
            Now.AlteredScale = Maths.Lerp(from, normalTimeScale, slowTimeScaleTransitionCurve.Evaluate(left));
            yield return Wait.Frame;
        }
        EndAlteredScale();
    }

    private static void EndAlteredScale()
    {
        Now.AlteredScale = normalTimeScale;
        Now.Enter(State.Normal);
    }
}
