using Vorax.Content.Enemies;

namespace Vorax.Scenarios;

public sealed partial class CastScenario
{
    private const double LongestFrame = 6;
    private const double Most = 0.99;

    /// <summary>
    /// A hundred at once. Of the kinds that cost a server most as many as may live together, then the next, so that no hub ever has more
    /// to do.
    /// </summary>
    private static readonly (Template Kind, int Count)[] DearestMix =
    [
        (StreamTemplates.Spiral, 6), (TwisterTemplates.Twister, 6), (TwisterTemplates.ZombieTwister, 6), (BrainTemplates.Brain, 3),
        (HiveTemplate.Template, 4), (MechanicTemplate.Template, 4), (ParticleTurretTemplate.Template, 10), (WarheadTemplate.Template, 10),
        (StingerTemplate.Template, 12), (RamTemplate.Template, 10), (ScorcherTemplate.Template, 10), (GruntTemplates.GuardedGrunt, 19),
    ];

    private IEnumerator<Wait> MeasureFrames()
    {
        foreach (var (kind, count) in DearestMix)
        {
            for (int i = 0; i < count; i++)
                Send(kind);
        }
        yield return Wait.RealSeconds(IsShort ? 5 : 10);
        var expense = bench.Server.Expense;
        expense.Reset();
        float seconds = IsShort ? 5 : 20;
        yield return Wait.RealSeconds(seconds);
        double longest = expense.Milliseconds.Within(Most);
        Figure("server_frame", longest, "ms");
        Figure("down", expense.Sent / seconds / bench.Server.Session.PlayerCount / 1000, "kB/s for each player");
        // Beside others on the same machine that says nothing.
        if (!IsShort)
            Check("server_keeps_up", longest <= LongestFrame, $"1 % of the frames take longer than {longest:0.0} ms with {DearestMix.Sum(static part => part.Count)} enemies");
        yield return Wait.Run(ClearAll());
    }
}
