namespace Vorax.Campaign;

/// <summary>Lets the stunts of the game watch a match, and tells of each that is performed.</summary>
public sealed class StuntManager : Singleton<StuntManager>
{
    private const int MostRemembered = 3;

    public List<StuntBase> stunts = [];

    private bool isEnabled;

    public event Action<StuntBase>? OnStuntTriggered;

    /// <summary>The flow of the match switches this on and off.</summary>
    public bool stuntsEnabled
    {
        get => isEnabled;
        set
        {
            if (isEnabled == value)
                return;
            if (isEnabled)
                DisableStunts();
            isEnabled = value;
            if (value)
                EnableStunts();
        }
    }

    private static PauseMenuController? pauseMenuController => EntityManager.Instance?.player.OrNone()?.pauseMenuController;

    protected override void Initialize() { }

    protected override void OnDestroy() => stuntsEnabled = false;

    protected override void OnFrame()
    {
        if (!isEnabled || pauseMenuController is not { isPaused: false })
            return;
        foreach (var stunt in stunts)
            stunt.Execute();
    }

    private void EnableStunts()
    {
        foreach (var stunt in stunts)
        {
            stunt.OnStuntTriggered += Stunt_OnStuntTriggered;
            stunt.Reset();
            stunt.Enter();
        }
    }

    private void DisableStunts()
    {
        foreach (var stunt in stunts)
        {
            stunt.Exit();
            stunt.OnStuntTriggered -= Stunt_OnStuntTriggered;
        }
    }

    private void Stunt_OnStuntTriggered(StuntBase stunt)
    {
        AudioManager.Instance?.Play(
            stunt.announcement, AudioManager.Priority.ImmediateIfNotPlaying, AudioManager.Condition.GameStateIsValid);
        OnStuntTriggered?.Invoke(stunt);
    }

    /// <summary>Those of the last match that a player likes to be reminded of, the best first.</summary>
    public IEnumerable<StuntBase> GetBestStunts() =>
        stunts.Where(static stunt => stunt.report.count > 0).OrderByDescending(static stunt => stunt.report.score).Take(MostRemembered);

    /// <summary>What objectives ask for. A kind that nobody watches has an empty report.</summary>
    public StuntsReport GetStuntsReport()
    {
        var all = new StuntsReport();
        all.multiKill = ReportOf<MultiKillStunt, MultiKillReport>() ?? all.multiKill;
        all.wetFeet = ReportOf<WetFeetStunt, WetFeetReport>() ?? all.wetFeet;
        all.noHands = ReportOf<NoHandsStunt, NoHandsReport>() ?? all.noHands;
        all.icarus = ReportOf<IcarusStunt, IcarusReport>() ?? all.icarus;
        all.topSpeed = ReportOf<TopSpeedStunt, TopSpeedReport>() ?? all.topSpeed;
        return all;
    }

    private TReport? ReportOf<TStunt, TReport>() where TStunt : StuntBase where TReport : StuntReportBase =>
        stunts.OfType<TStunt>().FirstOrDefault()?.report as TReport;
}
