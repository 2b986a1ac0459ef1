/*
 * Lets simulated beginners play the first adventure level at each difficulty and reports how long
 * they last, how they end and how many win. Script runs Learn for one person after another, and
 * Learn repeats Play until a win or the last try. Play appends a Try to the shared list and fills
 * it in while the match runs; Learn then reads the newest entry. Tell sums up the list once a
 * difficulty is done, before Script clears it for the next.
 */
using Vorax.Campaign;
using Vorax.Content;
using Vorax.Engine;
using Condition = Vorax.Campaign.GameManager.GameCompleteCondition;
using Difficulty = Vorax.LevelSettings.Difficulty;

namespace Vorax.Scenarios;

/// <summary>People who have never played try the first level up to three times each: how long they last, and what ends it.</summary>
public sealed class BeginnersScenario : Scenario
{
    private const int People = 5;
    private const int MostTries = 3;
    private const float FirstMinute = 60;
    private const float LongestWait = 5;

    /// <summary>Nobody plays longer at a stretch.</summary>
    private const float LongestMatch = 360;

    private const float SecondsBetweenPictures = 4;

    private readonly List<Try> tries = [];
    private double nextPicture;
    private MatchGuest guest = null!;

    public override string Name => "beginners";

    public override string About => "people who have never played try the first level";

    public override float Seconds => People * MostTries * 3 * LongestMatch;

    public override void Build() => World.Scenes.Load(GameContent.FirstScene);

    public override IEnumerator<Wait> Script()
    {
        guest = new MatchGuest(World, Player);
        yield return Wait.Run(guest.WaitForMenu());
        // Drawn once, before the loop, so that each difficulty meets the same people: a first of
        // 700 gives 700 to 704 every time.
        int first = World.Random.Range(0, 1_000_000);
        foreach (var difficulty in Enum.GetValues<Difficulty>())
        {
            LevelSettings.difficulty = difficulty;
            tries.Clear();
            // Without measuring, one person plays a single match for each difficulty, as Learn
            // then stops after the first.
            for (int who = 0; who < (Measures ? People : 1); who++)
                yield return Wait.Run(Learn(first + who));
            Tell($"{difficulty}".ToLowerInvariant());
        }
    }

    private IEnumerator<Wait> Learn(int who)
    {
        for (int played = 0; played < MostTries; played++)
        {
            yield return Wait.Run(guest.Enter(LevelManager.Instance.adventureLevels.levelList[0]));
            yield return Wait.Run(Play(who, played));
            yield return Wait.Run(guest.WaitForReview());
            // The last entry is the one that Play has just added. Stopping at a win means that
            // nobody has more than one won try, which Tell relies on.
            if (tries[^1].IsWon || !Measures)
                yield break;
        }
    }

    private IEnumerator<Wait> Play(int who, int played)
    {
        yield return Wait.Run(guest.GetReady());
        var beginner = new Beginner(guest.Rig, Player, who, played);
        var match = guest.Match;
        var noted = new Try { Number = played + 1 };
        tries.Add(noted);
        float waiting = 0;
        double start = 0;
        // Alive grows only while the match is active, so time before the fight does not count
        // towards the limit.
        while (match.state != GameManager.GameState.Complete && noted.Alive < LongestMatch)
        {
            beginner.Play();
            // Unscaled time keeps the pictures evenly spaced even if the game's clock is slowed.
            // The field outlives a match, so the spacing carries over into the next.
            if (World.Clock.UnscaledTime > nextPicture)
            {
                Mark($"{LevelSettings.difficulty} {noted.Alive:0}");
                nextPicture = World.Clock.UnscaledTime + SecondsBetweenPictures;
            }
            yield return Wait.Frame;
            if (!match.IsActive)
                continue;
            // Zero stands for not started yet. The first active frame sets the start, which makes
            // Alive begin at 0.
            start = start == 0 ? World.Clock.Time : start;
            noted.Alive = (float)(World.Clock.Time - start);
            // One living enemy resets the wait, so LongestWait holds the longest unbroken stretch
            // and not the sum.
            waiting = EntityManager.Instance!.enemies.Any(static enemy => enemy.isAlive) ? 0 : waiting + World.Clock.DeltaTime;
            noted.LongestWait = Math.Max(noted.LongestWait, waiting);
            noted.Wave = match.wave;
            // The reports are counted afresh each frame, leaving out those in which a
            // GrapplePlayer was killed. FirstKill has to be set before Kills is overwritten, as it
            // depends on the old count being 0.
            int kills = match.GetActiveGameSessionInfo().killReports.Count(static report => report.killedEntity != typeof(GrapplePlayer));
            if (kills > 0 && noted.Kills == 0)
                noted.FirstKill = noted.Alive;
            noted.Kills = kills;
        }
        Player.ReleaseAll();
        // Out of time: ending it as incomplete counts as neither fallen, killed nor won.
        if (match.state != GameManager.GameState.Complete)
            match.EndGame(Condition.Incomplete);
        // The result is read only once the state is complete.
        while (match.state != GameManager.GameState.Complete)
            yield return Wait.Frame;
        noted.End = match.gameSessionInfo.gameCompleteState;
        Log.Info($"{who} {noted}");
    }

    private void Tell(string difficulty)
    {
        Figure($"{difficulty}_alive", Median(tries.Select(static t => t.Alive)), "s");
        // A match without a kill enters with the full 360 s, since its FirstKill of 0 would pass
        // for the quickest of all.
        Figure($"{difficulty}_first_kill", Median(tries.Select(static t => t.Kills > 0 ? t.FirstKill : LongestMatch)), "s");
        Figure($"{difficulty}_fell", Share(tries.Count(static t => t.End == Condition.PlayerFell), tries.Count), "%");
        Figure($"{difficulty}_killed", Share(tries.Count(static t => t.End == Condition.PlayerKilled), tries.Count), "%");
        float longestWait = tries.Max(static t => t.LongestWait);
        // A win within the first minute counts as having survived it.
        double firstMinute = Share(tries.Count(static t => t.Alive >= FirstMinute || t.IsWon), tries.Count);
        Figure($"{difficulty}_longest_wait", longestWait, "s");
        Figure($"{difficulty}_first_minute", firstMinute, "%");
        // Keeps the share of the last round, which the check for can_be_won uses.
        double won = 0;
        for (int number = 1; number <= MostTries; number++)
        {
            // Divides by people, not by tries, and adds up over the tries: with two of five
            // winning at once and one more on the second try, it gives 40, then 60.
            won = Share(tries.Count(t => t.IsWon && t.Number <= number), People);
            Figure($"{difficulty}_won_by_try_{number}", won, "%");
        }
        Check($"{difficulty}_never_waits", longestWait < LongestWait, $"nothing to shoot at for {longestWait:0.0} s");
        Check($"{difficulty}_first_minute", firstMinute > 50, $"only {firstMinute:0} % live that long");
        Check($"{difficulty}_can_be_won", won > 50, $"only {won:0} % win within {MostTries} matches");
    }

    private static double Share(int part, int all) => 100.0 * part / all;

    private static float Median(IEnumerable<float> values)
    {
        // Needs at least one value. An even count gives the upper middle one: 10, 20, 30, 40 gives
        // 30.
        float[] sorted = [.. values.Order()];
        return sorted[sorted.Length / 2];
    }

    /// <summary>
    /// Being a class, the entry in the list is the same object that Play goes on filling in.
    /// </summary>
    private sealed record Try
    {
        public int Number;
        public float Alive;
        public float FirstKill;
        public int Kills;
        public int Wave;
        public float LongestWait;
        public Condition End;

        public bool IsWon => End == Condition.LevelComplete;

        public override string ToString() =>
            $"try {Number}: {Alive:0} s, {Kills} kills, first after {FirstKill:0} s, wave {Wave}, waited {LongestWait:0.0} s, {End}";
    }
}
