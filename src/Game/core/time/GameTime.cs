namespace Vorax;

/// <summary>Which speed game time has and why. <see cref="TimeManager"/> blends from one to the next.</summary>
internal sealed class GameTime
{
    private readonly Clock clock = World.Current.Clock;

    // Online, everybody's clock runs alike: the scale is kept and told, but the clock stays as it is.
    private bool mayTouchClock = true;

    public TimeManager.State State { get; private set; }

    public float Scale { get; private set; } = 1;

    public event Action<float>? ScaleChanged;

    public event Action<float>? NormalScaleChanged;

    public event Action<float>? AlteredScaleChanged;

    public event Action<bool>? Paused;

    public bool IsPaused => State is TimeManager.State.Pausing or TimeManager.State.Paused or TimeManager.State.Unpausing;

    public float NormalScale
    {
        get;
        set
        {
            field = Math.Max(0, value);
            if (State == TimeManager.State.Normal)
                Apply(field);
            NormalScaleChanged?.Invoke(field);
        }
    } = 1;

    public float AlteredScale
    {
        get;
        set
        {
            field = Math.Max(0, value);
            if (State == TimeManager.State.Altered)
                Apply(field);
            AlteredScaleChanged?.Invoke(field);
        }
    } = 1;

    public float PauseScale
    {
        get;
        set
        {
            field = Math.Max(0, value);
            if (IsPaused)
                Apply(field);
        }
    } = 1;

    /// <summary>A pause only ends through its own blend; whatever else is asked for meanwhile is ignored.</summary>
    public void Enter(TimeManager.State next)
    {
        if (next == State || !CanEnter(next))
            return;
        bool endsPause = State == TimeManager.State.Unpausing && next is TimeManager.State.Normal or TimeManager.State.Altered;
        Apply(ScaleOf(next));
        if (next == TimeManager.State.Pausing)
            Paused?.Invoke(true);
        else if (endsPause)
            Paused?.Invoke(false);
        State = next;
    }

    /// <summary>A new scene begins at full speed, whatever the old one was doing.</summary>
    public void Reset(bool mayTouchClock)
    {
        bool wasPaused = IsPaused;
        this.mayTouchClock = true;
        State = TimeManager.State.Normal;
        PauseScale = 1;
        AlteredScale = 1;
        NormalScale = 1;
        this.mayTouchClock = mayTouchClock;
        if (wasPaused)
            Paused?.Invoke(false);
    }

    private bool CanEnter(TimeManager.State next) => State switch
    {
        TimeManager.State.Pausing => next == TimeManager.State.Paused,
        TimeManager.State.Paused => next == TimeManager.State.Unpausing,
        _ => true,
    };

    private float ScaleOf(TimeManager.State state) => state switch
    {
        TimeManager.State.Normal => NormalScale,
        TimeManager.State.Altered => AlteredScale,
        _ => PauseScale,
    };

    private void Apply(float scale)
    {
        Scale = scale;
        if (mayTouchClock)
            clock.Scale = scale;
        ScaleChanged?.Invoke(scale);
    }
}
