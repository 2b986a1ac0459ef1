namespace Vorax.Campaign;

/// <summary>
/// One kind of feat. It watches the match between <see cref="Enter"/> and <see cref="Exit"/>, and rewards the player each time
/// he performs it: points, energy, and his zips back.
/// </summary>
public abstract class StuntBase : IState
{
    /// <summary>Seconds for which a stunt that could go on and on is not seen again.</summary>
    protected const float LeastPause = 10;

    /// <summary>Before the multiplier.</summary>
    public int points;

    /// <summary>Share of all slow motion that comes back.</summary>
    public float energyReward;
    public bool resetZips = true;

    public event Action<StuntBase>? OnStuntTriggered;

    /// <summary>Game time of the last one, or of the last reset.</summary>
    public float timeLastActive { get; protected set; }

    public StuntReportBase report { get; protected set; } = new();

    public virtual AudioManager.Announcement announcement => AudioManager.Announcement.None;

    /// <summary>The word for it.</summary>
    public abstract LocalizableString hudOverlayNotificationString { get; }

    /// <summary>The word for the best of them in this match.</summary>
    public virtual LocalizableString reviewName => Named(hudOverlayNotificationString.id, 0);

    protected static bool gameActive => GameManager.Instance is { state: GameManager.GameState.Active };

    protected static GrapplePlayer? player => EntityManager.Instance?.player.OrNone();

    protected static float Now => (float)World.Current.Clock.Time;

    protected static float FrameTime => World.Current.Clock.DeltaTime;

    protected bool HasRested => Now - timeLastActive >= LeastPause;

    public virtual void Enter() => report = new StuntReportBase();

    public virtual void Execute() { }

    public virtual void Exit() { }

    public virtual void Reset() => timeLastActive = Now;

    public virtual void TriggerStunt()
    {
        report.count++;
        EarnLevelPoints(points);
        if (player is { } rig)
        {
            rig.AddSlowmoTimeNormalized(energyReward);
            if (resetZips)
                rig.ResetZips();
        }
        OnStuntTriggered?.Invoke(this);
        timeLastActive = Now;
    }

    protected void EarnLevelPoints(int points)
    {
        if (points > 0 && LevelSettings.activeLevelData is null or { pointsFromStunts: true })
            report.score += ScoreManager.Instance?.EarnLevelPoints(points) ?? 0;
    }

    /// <summary>What that many points would earn now, as the player reads it.</summary>
    public static long CalculateEarnedLevelpoints(int points)
    {
        bool counts = points > 0 && LevelSettings.activeLevelData is { pointsFromStunts: true };
        return counts ? ScoreManager.Instance?.CalculateEarnedLevelpoints(points) ?? 0 : 0;
    }

    protected LocalizableString Named(string id) => Named(id, CalculateEarnedLevelpoints(points));

    /// <summary>The word with what it earned.</summary>
    protected static LocalizableString Named(string id, long earned)
    {
        var text = new LocalizableString(id);
        if (id != "")
            text.variables.Add(new LocalizableString.Variable("points", earned > 0 ? " +" + NumberFormatUtility.Score(earned) : ""));
        return text;
    }
}
