/*
 * Gives each client a bot that flies and a Liar that tells the server of hits, and checks that the
 * server believes none of the false ones. What a liar tells goes to Court.Hear, what his screen
 * truly showed goes through NoteHit to Court.Expect, and the server's verdicts come to
 * Court.Judge, which sets them against both. The run ends once enough verdicts are in or after 180
 * s.
 */
namespace Vorax.Scenarios;

// Everybody lies, each in his own way, and some of them fight honestly as well.
public sealed partial class DuelScenario
{
    private const int ManyLies = 10_000;
    private const int FewLies = 1_000;
    private const int ManyLiars = 15;
    private const int FewLiars = 5;
    private const double LongestLying = 180;

    private void TryLies()
    {
        int most = IsShort ? FewLies : ManyLies;
        using var bench = Open(isArena: true, IsShort ? FewLiars : ManyLiars, roundTrip: 0.1f);
        var court = new Court(bench.Server.World);
        for (int i = 0; i < bench.Clients.Count; i++)
        {
            // The kinds go round among the clients. There must be at least as many clients as
            // kinds, or HasHeardAll can never come true.
            var kind = (Lie)(i % Enum.GetValues<Lie>().Length);
            float start = i;
            bench.Clients[i].Play((player, keys) =>
            {
                // Only those who tell Lie.Twice fire as well; the other bots just fly.
                var bot = new DuelBot(player, keys, start) { Shoots = kind == Lie.Twice };
                var liar = new Liar(player, kind, hash => court.Hear(hash, kind));
                GlobalEvents.Instance!.OnHit += (struck, hash) => NoteHit(court, liar, struck, hash);
                return () =>
                {
                    bot.Play();
                    liar.Play();
                };
            });
        }
        bench.RunUntil(() => court.Refused + court.Believed >= most, LongestLying);
        Figure("lies", court.Believed, $"of {court.Refused + court.Believed} hurt somebody: {court.Counts}");
        Check("lies_hurt_nobody", court.Believed == 0, $"{court.Believed} did");
        Check("all_lies_are_judged", court.Refused + court.Believed >= most && court.HasHeardAll, $"{court.Refused} of {most} in time: {court.Counts}");
    }

    private static void NoteHit(Court court, Liar liar, PlayerEntity struck, int hash)
    {
        court.Expect(hash);
        uint name = DuelWatch.NameOf(struck);
        if (DuelWatch.BulletOf(hash, name) is { } bullet)
            liar.Remember(bullet.data, name);
    }

    /// <summary>Compares what is told with what the server makes of it.</summary>
    private sealed class Court
    {
        /// <summary>
        /// Hits seen on a shooter's screen for which no Struck has come yet.
        /// </summary>
        private readonly HashSet<int> trueHits = [];
        /// <summary>
        /// For each hash, the kind told last and how many tellings have not been refused yet.
        /// </summary>
        private readonly Dictionary<int, (Lie Kind, int Times)> told = [];
        /// <summary>
        /// Refusals by kind. The kind is the index, so the values of Lie must run from 0 without
        /// gaps.
        /// </summary>
        private readonly int[] counts = new int[Enum.GetValues<Lie>().Length];

        public Court(World server)
        {
            // Instance is that of the world entered, so without this the court would listen to the
            // wrong one.
            using var turn = server.Enter();
            GlobalEvents.Instance!.OnJudged += Judge;
        }

        public int Refused { get; private set; }

        /// <summary>Hurt somebody whom no bullet had struck on its shooter's screen, or not for the first time.</summary>
        public int Believed { get; private set; }

        public bool HasHeardAll => counts.All(static count => count > 0);

        public string Counts => string.Join(", ", Enum.GetValues<Lie>().Select(kind => $"{kind} {counts[(int)kind]}"));

        public void Expect(int hash) => trueHits.Add(hash);

        public void Hear(int hash, Lie kind) => told[hash] = (kind, told.GetValueOrDefault(hash).Times + 1);

        private void Judge(int hash, GlobalEvents.Verdict verdict)
        {
            if (verdict == GlobalEvents.Verdict.Struck)
            {
                // Remove succeeds once for each hash: a true hit struck the first time adds 0, the
                // same hash struck again adds 1, as does one never expected.
                Believed += trueHits.Remove(hash) ? 0 : 1;
                return;
            }
            // Refusals count only against lies told: a hash heard twice takes two, and a third is
            // passed over.
            if (verdict != GlobalEvents.Verdict.Refused || !told.TryGetValue(hash, out var lie) || lie.Times == 0)
                return;
            told[hash] = lie with { Times = lie.Times - 1 };
            counts[(int)lie.Kind]++;
            Refused++;
        }
    }
}
