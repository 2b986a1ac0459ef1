/*
 * Measures how long a FightBot survives in the third level of the adventure list, over six
 * matches. Script plays them one after the other and notes how long each lasted, while the
 * handlers for hits and kills are attached only during the fight. Afterwards it turns the totals
 * into rates a minute and checks the median against both bounds.
 */
using Vorax.Campaign;
using Vorax.Content;
using Vorax.Engine;

namespace Vorax.Scenarios;

/// <summary>Somebody who aims fast and well tries to last in the endless level.</summary>
public sealed class ExpertScenario : Scenario
{
    private const int Matches = 6;

    // Half of the matches should end between these.
    private const float ShortestMatch = 75;
    private const float LongestMatch = 420;

    private int hits;

    public override string Name => "expert";

    public override string About => "how long an expert lasts in the endless level";

    /// <summary>
    /// The 40 s on top of each match leave room for entering, getting ready and the review: 6 * 460
    /// = 2760 s.
    /// </summary>
    public override float Seconds => Matches * (LongestMatch + 40);

    public override void Build() => World.Scenes.Load(GameContent.FirstScene);

    public override IEnumerator<Wait> Script()
    {
        var guest = new MatchGuest(World, Player);
        yield return Wait.Run(guest.WaitForMenu());
        var lasted = new List<double>();
        int kills = 0;
        int falls = 0;
        for (int i = 0; i < Matches; i++)
        {
            yield return Wait.Run(guest.Enter(LevelManager.Instance.adventureLevels.levelList[2]));
            yield return Wait.Run(guest.GetReady());
            var bot = new FightBot(guest.Rig, Player) { WantedSpeed = 60, Wobble = 0.012f, SecondsBeforeSwitch = 0.2f };
            yield return Wait.Run(guest.Begin(bot));
            guest.Rig.OnDamageReported += CountHit;
            guest.Rig.OnKill += CountKill;
            double start = World.Clock.Time;
            // The limit is tested once a frame, so a match that reaches it is noted with at least
            // 420 s. If that becomes the median, expert_can_die fails.
            while (guest.Match.IsActive && World.Clock.Time - start < LongestMatch)
            {
                bot.Play();
                yield return Wait.Frame;
            }
            bot.Stop();
            guest.Rig.OnDamageReported -= CountHit;
            guest.Rig.OnKill -= CountKill;
            lasted.Add(World.Clock.Time - start);
            // Still active means that time ran out. Ending it as killed keeps it out of the falls.
            if (guest.Match.IsActive)
                guest.Match.EndGame(GameManager.GameCompleteCondition.PlayerKilled);
            yield return Wait.Run(guest.WaitForReview());
            falls += guest.Match.gameSessionInfo.gameCompleteState == GameManager.GameCompleteCondition.PlayerFell ? 1 : 0;
        }
        double minutes = lasted.Sum() / 60;
        lasted.Sort();
        // With six matches this is index 3, the upper of the two middle values: 50, 60, 70, 80,
        // 90, 100 gives 80.
        double median = lasted[lasted.Count / 2];
        Figure("lasts", median, "s");
        Figure("hits", hits / minutes, "a minute");
        Figure("kills", kills / minutes, "a minute");
        Figure("falls", falls, $"of {Matches} matches");
        Check("expert_can_win", median > ShortestMatch, $"half of them last only {median:0} s");
        Check("expert_can_die", median < LongestMatch, "half of them outlive the longest match");

        void CountKill() => kills++;
    }

    private void CountHit(PlayerEntity? by, PlayerEntity player, DamageTypes kind, float damage) => hits++;
}
