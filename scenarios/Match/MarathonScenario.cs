using Vorax.Content;
using Condition = Vorax.Campaign.GameManager.GameCompleteCondition;
using Mode = Vorax.Campaign.GameManager.GameMode;

namespace Vorax.Scenarios;

/// <summary>Many matches in a row, in every mode and to every ending. None may leave anything behind for the next.</summary>
public sealed class MarathonScenario : Scenario
{
    private const int Matches = 30;

    /// <summary>Matches after which everything exists that is made only once.</summary>
    private const int WarmUp = 5;
    private const double Megabyte = 1 << 20;

    private static readonly Mode[] Modes = [Mode.Annihilation, Mode.Timed, Mode.Survival, Mode.Endless, Mode.Collection];
    private static readonly Condition[] Endings =
        [Condition.LevelComplete, Condition.PlayerKilled, Condition.PlayerFell, Condition.TimeOut, Condition.ObjectiveDestroyed, Condition.BossKilled];

    public override string Name => "marathon";

    public override string About => "thirty matches in a row over all modes and endings, and what they leave behind";

    public override float Seconds => Matches * 60;

    public override void Build() => World.Scenes.Load(GameContent.FirstScene);

    public override IEnumerator<Wait> Script()
    {
        var guest = new MatchGuest(World, Player);
        var levels = Array.ConvertAll(Modes, LevelOf);
        yield return Wait.Run(guest.WaitForMenu());
        var before = default(Remains);
        long memoryBefore = 0;
        int asAsked = 0;
        int registered = 0;
        for (int i = 0; i < Matches; i++)
        {
            var ending = Endings[i % Endings.Length];
            yield return Wait.Run(guest.Enter(levels[i % levels.Length]));
            yield return Wait.Run(guest.GetReady());
            var bot = new FightBot(guest.Rig, Player) { WantedSpeed = 45 };
            yield return Wait.Run(guest.Begin(bot));
            yield return Wait.Run(Fight(bot, 3));
            if (i == Matches - 1)
                CheckHurt(guest.Rig);
            yield return Wait.Run(EndBy(ending, guest));
            asAsked += guest.Match.gameSessionInfo.gameCompleteState == ending ? 1 : 0;
            yield return Wait.Run(guest.WaitForReview());
            registered += Remains.In(World).Entries;
            yield return Wait.Run(guest.BackToMenu());
            yield return Wait.RealSeconds(1);
            if (i == WarmUp - 1)
                (before, memoryBefore) = (Remains.In(World), GC.GetTotalMemory(forceFullCollection: true));
        }
        var left = Remains.In(World).Since(before);
        double growth = (GC.GetTotalMemory(forceFullCollection: true) - memoryBefore) / Megabyte;
        int leftBehind = Math.Abs(left.Objects) + Math.Abs(left.Listeners) + registered;
        Figure("matches", asAsked, "matches");
        Figure("left_behind", leftBehind, "things");
        Figure("memory_growth", growth, "MB");
        Check("every_match_ended_as_played", asAsked == Matches, $"{Matches - asAsked} ended otherwise");
        Check("nothing_left_behind", leftBehind == 0, $"{left}, {registered} entries right after the matches");
        Check("memory_stays", growth < 1, $"{growth:0.00} MB after match {WarmUp}");
    }

    private static LevelData LevelOf(Mode mode) => new()
    {
        levelName = $"Marathon {mode}",
        levelDisplayName = $"{mode}",
        gameMode = mode,
        trackPlayerScore = true,
        spawnWaves = LevelManager.Instance.adventureLevels.levelList[0].spawnWaves,
    };

    private static IEnumerator<Wait> Fight(FightBot bot, float seconds)
    {
        var clock = World.Current.Clock;
        for (double end = clock.Time + seconds; clock.Time < end;)
        {
            bot.Play();
            yield return Wait.Frame;
        }
        bot.Stop();
    }

    private void CheckHurt(GrapplePlayer rig)
    {
        float before = rig.health;
        rig.Damage(null, DamageTypes.Projectile, 1, false);
        Check("last_player_can_be_hurt", rig.health < before, $"health stays {before}");
    }

    private static IEnumerator<Wait> EndBy(Condition ending, MatchGuest guest)
    {
        var match = guest.Match;
        switch (ending)
        {
            case Condition.PlayerKilled:
                guest.Rig.Kill(null, DamageTypes.Projectile);
                break;
            case Condition.PlayerFell:
                guest.Rig.StopPlayerImmediate(unhookGrapples: true);
                guest.Rig.Position = new Vector3(0, -5, 0);
                break;
            case Condition.TimeOut when match.gameMode == Mode.Timed:
                match.gameTime = 0.1f;
                break;
            default:
                match.EndGame(ending);
                break;
        }
        while (match.state != GameManager.GameState.Complete)
            yield return Wait.Frame;
    }
}
