namespace Vorax.Campaign;

/// <summary>The stunts of one match that objectives can ask for.</summary>
public sealed class StuntsReport
{
    public List<StuntReportBase> reports =
        [new MultiKillReport(), new WetFeetReport(), new NoHandsReport(), new IcarusReport(), new TopSpeedReport()];

    public MultiKillReport? multiKill
    {
        get => Get<MultiKillReport>();
        set => Set(value);
    }

    public WetFeetReport? wetFeet
    {
        get => Get<WetFeetReport>();
        set => Set(value);
    }

    public NoHandsReport? noHands
    {
        get => Get<NoHandsReport>();
        set => Set(value);
    }

    public IcarusReport? icarus
    {
        get => Get<IcarusReport>();
        set => Set(value);
    }

    public TopSpeedReport? topSpeed
    {
        get => Get<TopSpeedReport>();
        set => Set(value);
    }

    public int count => reports.Sum(static report => report.count);

    public long score => reports.Sum(static report => report.score);

    private T? Get<T>() where T : StuntReportBase => reports.OfType<T>().FirstOrDefault();

    private void Set<T>(T? report) where T : StuntReportBase
    {
        reports.RemoveAll(static known => known is T);
        if (report is not null)
            reports.Add(report);
    }
}
