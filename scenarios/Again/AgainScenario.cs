using Vorax.Content;

namespace Vorax.Scenarios;

/// <summary>
/// Whoever has been somewhere goes there again, and finds all as it was the first time. What is tried are the classes that derive from
/// <see cref="SecondVisit"/>; each begins and ends in the main menu.
/// </summary>
public sealed class AgainScenario : Scenario
{
    private readonly List<string> covered = [];
    private readonly List<string> unlike = [];
    private List<SecondVisit> visits = [];

    public override string Name => "again";

    public override string About => "everything a second time: what is seen, heard and timed is compared with the first";

    public override float Seconds => 7200;

    public override void Build()
    {
        visits = [.. SecondVisit.All().Where(visit => Only is not { } wanted || visit.Name.Contains(wanted, StringComparison.OrdinalIgnoreCase))];
        visits.ForEach(visit => visit.Join(this));
        visits.ForEach(static visit => visit.Prepare());
        World.Scenes.Load(GameContent.FirstScene);
    }

    public override IEnumerator<Wait> Script()
    {
        var guest = new MatchGuest(World, Player);
        yield return Wait.Run(guest.WaitForMenu());
        yield return Wait.RealSeconds(1);
        foreach (var visit in visits)
        {
            yield return Wait.Run(visit.Try());
            Log.Info($"{visit.Name}: {visit.Compared} comparisons, {visit.Unlike.Count} unlike, {visit.Covered.Count} covered");
            Check($"{visit.Name}_compared", visit.Compared > 0 || !Measures, "it compared nothing");
            unlike.AddRange(visit.Unlike);
            covered.AddRange(visit.Covered);
        }
        Figure("covered", covered.Count, "panels");
        Figure("unlike", unlike.Count, "things");
        Check("covered", covered.Count == 0, string.Join("; ", covered.Distinct()));
        Check("unlike", unlike.Count == 0, string.Join("; ", unlike));
    }

    /// <summary>For the visits: a moment worth a picture.</summary>
    internal void Photograph(string moment) => Mark(moment);

    /// <summary>For the visits: a number worth knowing.</summary>
    internal void Tell(string name, double value, string unit) => Figure(name, value, unit);
}
