using Vorax.Content.Arenas;

namespace Vorax.Scenarios;

/// <summary>
/// Spends an evening in the hub: fights its giant in the bowl or from the rim, fights at a beacon, races across the bowl or looks about
/// elsewhere, each for a while.
/// </summary>
internal sealed class HubGuest
{
    private const float ShortestErrand = 30;
    private const float LongestErrand = 120;
    private const float GoalReached = 60;
    private const float SecondsToGoal = 15;

    private const float SlowFlight = 40;
    private const float FastFlight = 75;

    /// <summary>Metres from the middle of the bowl: from the jetties to as far as shots count.</summary>
    private const float RimFrom = 170;
    private const float RimTo = 245;

    /// <summary>From there races cross the bowl.</summary>
    private const float RaceRadius = 260;

    private const float InBowl = 90;
    private const float BeaconOrbit = 60;
    private const float AboveBeacon = 20;
    private const float BeaconReach = 120;

    /// <summary>Beyond the bowl, where the districts are.</summary>
    private const float ElsewhereFrom = 280;
    private const float ElsewhereTo = 420;

    private const float Height = 170;

    /// <summary>Degrees from one goal to the next round whatever he flies about.</summary>
    private const float Turn = 60;
    private const float TurnOnRim = 30;

    /// <summary>Whoever races comes out at the other side, more or less.</summary>
    private const float LeastAcross = 140;
    private const float MostAcross = 220;

    private static readonly Bounds Bowl = new(Vector3.Zero, new Vector3(330, 100_000, 330));

    private readonly GrapplePlayer player;
    private readonly FightBot bot;
    private readonly Rng chance;
    private Vector3 beacon;
    private float angle;
    private Errand errand;
    private double foughtSince = double.PositiveInfinity;
    private double errandUntil;
    private double goalUntil;

    public HubGuest(GrapplePlayer player, ScriptedActions keys, int seed)
    {
        this.player = player;
        chance = new Rng(seed);
        bot = BossPlayer.Practised.Make(player, keys);
        bot.WantedSpeed = chance.Range(SlowFlight, FastFlight);
    }

    private enum Errand
    {
        Giant,
        Rim,
        Beacon,
        Race,
        Elsewhere,
    }

    /// <summary>For how long he has fought the giant now.</summary>
    public double SecondsWithGiant => Math.Max(0, player.Clock.UnscaledTime - foughtSince);

    private bool FightsGiant => errand is Errand.Giant or Errand.Rim;

    /// <summary>Call it once a frame.</summary>
    public void Play()
    {
        double now = player.Clock.UnscaledTime;
        if (now >= errandUntil)
            Choose(now);
        if (now >= goalUntil || Vector3.Distance(player.Position, bot.Goal!.Value) < GoalReached)
        {
            bot.Goal = ChooseGoal();
            goalUntil = now + SecondsToGoal;
        }
        bot.Play();
    }

    private void Choose(double now)
    {
        errand = (Errand)chance.Range(0, Enum.GetValues<Errand>().Length);
        // Whoever goes from the bowl to its rim still fights the same giant.
        foughtSince = FightsGiant ? Math.Min(foughtSince, now) : double.PositiveInfinity;
        errandUntil = now + chance.Range(ShortestErrand, LongestErrand);
        goalUntil = 0;
        angle = chance.Range(0, 360f);
        beacon = FiveWorldsLayout.Beacons[chance.Range(0, FiveWorldsLayout.Beacons.Length)].Place;
        bot.Shoots = FightsGiant || errand == Errand.Beacon;
        bot.IsTarget = errand == Errand.Beacon
            ? enemy => BossPlayers.CanBeHurt(enemy) && Vector3.Distance(enemy.Position, beacon) < BeaconReach
            : static enemy => BossPlayers.CanBeHurt(enemy) && Bowl.Contains(enemy.Position);
    }

    private Vector3 ChooseGoal()
    {
        switch (errand)
        {
            case Errand.Giant:
                angle += Turn;
                return Compass.At(angle, InBowl, Height);
            case Errand.Rim:
                angle += TurnOnRim;
                return Compass.At(angle, chance.Range(RimFrom, RimTo), Height);
            case Errand.Beacon:
                angle += Turn;
                return beacon + Compass.At(angle, BeaconOrbit, AboveBeacon);
            case Errand.Race:
                angle += chance.Range(LeastAcross, MostAcross);
                return Compass.At(angle, RaceRadius, Height);
            default:
                return Compass.At(chance.Range(0, 360f), chance.Range(ElsewhereFrom, ElsewhereTo), Height);
        }
    }
}
