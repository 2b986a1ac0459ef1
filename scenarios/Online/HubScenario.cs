using Vorax.Content.Arenas;

namespace Vorax.Scenarios;

/// <summary>
/// The place where all meet: what one sees from where one stands, how soon one is elsewhere, what it costs, and whether its wheels and
/// its current are the same for all.
/// </summary>
public sealed partial class HubScenario : Scenario
{
    private const float RoundTrip = 0.1f;
    private const float LostShare = 0.02f;
    private const double Most = 0.99;

    private static readonly Arena Place = FiveWorlds.Arena;

    public override string Name => "hub";

    public override string About => "sixteen in the hub: sight, ways, wheels, charged lanterns, cost, and what visits leave behind";

    public override float Seconds => 3600;

    public override bool MeasuresSpeed => true;

    public override void Build() => FreeArena.Load(World, Place);

    public override IEnumerator<Wait> Script()
    {
        yield return Wait.Seconds(0.5f);
        if (!Measures)
        {
            yield return Wait.Run(Picture());
            yield break;
        }
        if (Only is null or "lives")
        {
            CountDrops();
            CountSleepers();
        }
        if (Only is null or "inside")
            CountInside();
        if (Only is null or "range")
            ShootAtTargets();
        if (Only is null or "beacon")
            FellTheBrain();
        if (Only is null or "music")
            ListenToMusic();
        if (Only is null or "evenings")
            ListenToEvenings();
        if (Only is null or "words")
            ReadWords();
        if (Only is not null)
            yield break;
        CountWhatIsSeen();
        CountPlacesWithoutHold();
        yield return Wait.Run(FlyAcross());
        MeasureViews();
        // So many come and go that nobody would read of each.
        var loudness = Log.Least;
        Log.Least = LogLevel.Warning;
        MeasureFullHouse();
        CompareWheels();
        CountShocks();
        CountVisits();
        Log.Least = loudness;
    }
}
