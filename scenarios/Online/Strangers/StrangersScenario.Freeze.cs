/*
 * Measures whether visitors who send costly signatures slow down the two who merely play. Freeze
 * asks for runs until one passes or the runs are used up, and judges the last of them. FreezeOnce
 * opens a new evening for each run, takes the round trips of the players in calm, sends the public
 * key once for each prover, and takes the trips again while the provers send a signature in every
 * frame. Both halves share one evening, so that they compare like with like.
 */
using System.Security.Cryptography;

namespace Vorax.Scenarios;

// Players who do nothing but prove who they are, with keys of the slowest kind: each signature may take the server as long as half a frame.
public sealed partial class StrangersScenario
{
    private const int Players = 2;
    private const int Provers = 4;
    private const double SecondsOfTrips = 12;
    private const double ShortSecondsOfTrips = 5;
    private const double MostSlowdown = 2;
    private const double Most = 0.99;

    /// <summary>Another program that takes the processor for a moment spoils a run: then it is made again.</summary>
    private const int MostRuns = 3;

    private static readonly Call<NetworkedPlayerData, (ulong, byte[])> Introduce = (Call<NetworkedPlayerData, (ulong, byte[])>)Find("CmdIntroduce");
    private static readonly Call<NetworkedPlayerData, byte[]> Prove = (Call<NetworkedPlayerData, byte[]>)Find("CmdProve");

    private void Freeze()
    {
        double calm = 0;
        double attacked = double.PositiveInfinity;
        int lost = 0;
        // Calm 0 and attacked infinite make the condition ask for a first run. With a calm trip of
        // 50 ms, a run passes at up to 100 ms and ends the loop.
        for (int run = 0; run < MostRuns && !(attacked <= MostSlowdown * calm); run++)
            (calm, attacked, lost) = FreezeOnce();
        Figure("round_trip", calm * 1000, "ms, 99 of 100 without attackers");
        Figure("freeze", attacked / calm, $"times as long while {Provers} prove who they are");
        Check("freeze", attacked <= MostSlowdown * calm, $"{attacked * 1000:0} ms instead of {calm * 1000:0}");
        Check("freeze_keeps_all", lost == 0, $"{lost} of {Players} are out");
    }

    private (double Calm, double Attacked, int Lost) FreezeOnce()
    {
        using var evening = new SocketEvening();
        var honest = Enumerable.Range(0, Players).Select(_ => evening.Invite(evening.Port)).ToList();
        var provers = Enumerable.Range(0, Provers).Select(_ => evening.Invite(evening.Port)).ToList();
        // Somebody who did not get in makes the worst result there is: infinity is never within
        // twice 0, so the run is made again, or fails.
        if (!evening.AwaitAll())
            return (0, double.PositiveInfinity, Players);
        using var key = ECDsa.Create(ECCurve.CreateFromFriendlyName("sect571r1"));
        byte[] publicKey = key.ExportSubjectPublicKeyInfo();
        // Signed once beforehand, so that signing takes no time from the frames that are measured.
        byte[] signature = key.SignData([1], HashAlgorithmName.SHA256);
        double calm = Measure(evening, honest, static () => { });
        provers.ForEach(prover => Say(prover, record => Introduce.Send(record, (1, publicKey))));
        double attacked = Measure(evening, honest, () => provers.ForEach(prover => Say(prover, record => Prove.Send(record, signature))));
        return (calm, attacked, honest.Count(static player => !player.IsPlaying));
    }

    private double Measure(SocketEvening evening, List<Visitor> players, Action meanwhile)
    {
        var trips = new Samples();
        double[] last = new double[players.Count];
        evening.Run(IsShort ? ShortSecondsOfTrips : SecondsOfTrips, () =>
        {
            meanwhile();
            for (int i = 0; i < last.Length; i++)
            {
                // RoundTrip is read in each frame but counts only when it changes. As last begins
                // at 0, a trip that stands from before is the first sample.
                if (players[i].Session.RoundTrip == last[i])
                    continue;
                last[i] = players[i].Session.RoundTrip;
                trips.Add(last[i]);
            }
        });
        return trips.Within(Most);
    }

    private static void Say(Visitor visitor, Action<NetworkedPlayerData> say)
    {
        using var turn = visitor.World.Enter();
        if (EntityManager.Instance?.networkedPlayer is { } own)
            say(own.networkedPlayerData);
    }

    /// <summary>
    /// A name that no call has gives null without a complaint here.
    /// </summary>
    private static NetworkCall Find(string name) => Array.Find(NetworkCall.Of(typeof(NetworkedPlayerData)), call => call.Name == name)!;
}
