namespace Vorax.Campaign;

/// <summary>How often a stunt was performed in one match, and what it earned.</summary>
public class StuntReportBase
{
    public int count;
    public long score;
}

public sealed class MultiKillReport : StuntReportBase
{
    public int overKills;
    public int megaKills;
    public int ultraKills;
    public int monsterKills;
    public int ludicrousKills;
}

public sealed class WetFeetReport : StuntReportBase;

public sealed class NoHandsReport : StuntReportBase;

public sealed class IcarusReport : StuntReportBase;

public sealed class TopSpeedReport : StuntReportBase;

public sealed class HighJumpReport : StuntReportBase;

public sealed class LongJumpReport : StuntReportBase;

public sealed class LongSwingReport : StuntReportBase;

public sealed class GrindReport : StuntReportBase;
