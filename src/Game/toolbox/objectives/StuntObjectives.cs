/*
 * Measures stunt goals by comparing one figure of the session's stunts report with an authored
 * target. GetProgress in the base class passes both numbers to Counted: the target comes from the
 * count or score base class, the figure from the Reached of each concrete class. The sealed
 * classes therefore only choose which figure is read. A kind of stunt whose part of the report is
 * null counts as zero, so progress can be asked for before such a stunt has happened.
 */
using KillType = Vorax.Campaign.MultiKillStunt.KillType;

namespace Vorax.Toolbox;

/// <summary>Asks for a number of stunts, or for what they earned. None has a text of its own.</summary>
public abstract class StuntObjectiveBase : ComparisonObjectiveBase
{
    protected abstract int target { get; }

    /// <summary>
    /// Reads the figure to be held against target. It is asked anew on each GetProgress and nothing
    /// is stored here, so the report alone decides the progress.
    /// </summary>
    protected abstract long Reached(StuntsReport stunts);

    public sealed override ObjectiveProgress GetProgress(GameSessionInfo gameSessionInfo) => Counted(target, Reached(gameSessionInfo.stuntsReport));

    public sealed override LocalizableString GetObjectiveName() => new();
}

public abstract class StuntCountObjectiveBase : StuntObjectiveBase
{
    public int count;

    protected sealed override int target => count;
}

public abstract class StuntScoreObjectiveBase : StuntObjectiveBase
{
    public int score;

    protected sealed override int target => score;
}

public sealed class StuntCountObjective : StuntCountObjectiveBase
{
    protected override long Reached(StuntsReport stunts) => stunts.count;
}

public sealed class StuntScoreObjective : StuntScoreObjectiveBase
{
    protected override long Reached(StuntsReport stunts) => stunts.score;
}

public sealed class StuntMultiKillCountObjective : StuntCountObjectiveBase
{
    /// <summary>
    /// The report may hold no multiKill; the null check turns that into 0 instead of an exception.
    /// </summary>
    protected override long Reached(StuntsReport stunts) => stunts.multiKill?.count ?? 0;
}

public sealed class StuntMultiKillScoreObjective : StuntScoreObjectiveBase
{
    protected override long Reached(StuntsReport stunts) => stunts.multiKill?.score ?? 0;
}

public sealed class StuntMultiKillKillCountObjective : StuntCountObjectiveBase
{
    public KillType type;

    /// <summary>
    /// Two cases give 0: no multi-kills in the report, and a type that the switch does not list. A
    /// new KillType therefore needs its own arm here, or its objective stays at 0.
    /// </summary>
    protected override long Reached(StuntsReport stunts) => stunts.multiKill is not { } kills ? 0 : type switch
    {
        KillType.OverKill => kills.overKills,
        KillType.MegaKill => kills.megaKills,
        KillType.UltraKill => kills.ultraKills,
        KillType.MonsterKill => kills.monsterKills,
        KillType.LudicrousKill => kills.ludicrousKills,
        _ => 0,
    };
}

public sealed class StuntNoHandsCountObjective : StuntCountObjectiveBase
{
    protected override long Reached(StuntsReport stunts) => stunts.noHands?.count ?? 0;
}

public sealed class StuntWetFeetCountObjective : StuntCountObjectiveBase
{
    protected override long Reached(StuntsReport stunts) => stunts.wetFeet?.count ?? 0;
}

public sealed class StuntIcarusCountObjective : StuntCountObjectiveBase
{
    protected override long Reached(StuntsReport stunts) => stunts.icarus?.count ?? 0;
}

public sealed class StuntTopSpeedCountObjective : StuntCountObjectiveBase
{
    protected override long Reached(StuntsReport stunts) => stunts.topSpeed?.count ?? 0;
}
