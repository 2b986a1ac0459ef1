namespace Vorax.Scenarios;

// All against all in the streets of the hub, for as long as it takes to tell luck from a bad place to come back to.
public sealed partial class EventsScenario
{
    private const int Fighters = 8;
    private const double MostIntoFire = 0.05;
    private const int LeastReturns = 200;
    private const int LongestFight = 3000;

    private void FightInTheCanyon()
    {
        var bench = Open(Fighters, static i => LongestRoundTrip * i / (Fighters - 1));
        LetAllPlay(bench);
        SetLength(bench, LongestFight);
        Begin<DeathmatchGameEvent>(bench);
        var peace = new ReturnWatch(bench);
        bool isEnough = bench.RunUntil(() => peace.Returns >= LeastReturns, LongestFight);
        Check("enough_returns", isEnough, $"{peace.Returns} in {LongestFight} s");
        double intoFire = TellReturns(peace);
        // The canyon is so small that one meets everybody within seconds: his killer shall not find him sooner than any other does.
        double most = Math.Max(MostIntoFire, peace.ByChance);
        Check("returned_into_fire", intoFire <= most, $"{intoFire:0.000} of {peace.Returns}, more than {most:0.000}");
        Close(bench);
    }
}
