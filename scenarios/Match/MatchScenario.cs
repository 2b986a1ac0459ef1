using Vorax.Content;
using Condition = Vorax.Campaign.GameManager.GameCompleteCondition;
using Difficulty = Vorax.LevelSettings.Difficulty;

namespace Vorax.Scenarios;

/// <summary>The whole game from its first scene: somebody picks levels, plays a match to each possible ending, and goes on.</summary>
public sealed class MatchScenario : Scenario
{
    private const int MostTries = 5;
    private const double LongestLoad = 0.8;
    private const double LongestFrame = 50;

    /// <summary>Milliseconds; the first level takes longer because its code is compiled then.</summary>
    private const double LongestFirstFrame = 80;

    private const float Speed = 45;

    private static readonly Vector3 UnderTheNet = new(0, -5, 0);

    private readonly MatchOrder order = new();
    private MatchGuest guest = null!;
    private SlowestFrame frames = null!;
    private bool isFirstLoad = true;

    public override string Name => "match";

    public override string About => "from the first scene of the program through levels to every ending, and on";

    public override float Seconds => 1200;

    public override bool MeasuresSpeed => true;

    private GameManager Match => guest.Match;

    public override void Build()
    {
        PersistentData.RunOnStart();
        World.Scenes.Load(GameContent.FirstScene);
    }

    public override IEnumerator<Wait> Script()
    {
        guest = new MatchGuest(World, Player);
        frames = World.Create("Frames").Add<SlowestFrame>();
        frames.Object.KeepAcrossScenes();
        yield return Wait.Run(guest.WaitForMenu());
        yield return Wait.RealSeconds(1);
        Mark("menu");

        yield return Wait.Run(Load("level_name_1_1"));
        yield return Wait.Run(Win());
        yield return Wait.Run(Load("level_review_next"));
        yield return Wait.Run(RunOutOfTime());
        yield return Wait.Run(Load("level_review_next"));
        yield return Wait.Run(LastLongEnough());
        yield return Wait.Run(Load("level_review_retry"));
        yield return Wait.Run(Fall());
        yield return Wait.Run(Load("level_review_retry"));
        yield return Wait.Run(BeKilled());
        yield return Wait.Run(guest.BackToMenu());
        Check("back_in_menu", World.Scenes.ActiveName == LevelManager.Instance.mainMenuScene.scenePath, World.Scenes.ActiveName);
    }

    private IEnumerator<Wait> Load(string button)
    {
        frames.Reset();
        yield return Wait.Run(guest.Enter(button));
        double seconds = guest.LoadTime + frames.Overrun / 1000;
        // The first frames of the level count, too: its pools are still being filled.
        yield return Wait.Run(guest.WaitForPopup());
        Figure("load_time", seconds, "s until the level is seen");
        Figure("slowest_frame", frames.Milliseconds, "ms of work until the player may begin, without drawing");
        Check("load_time", seconds < LongestLoad, $"{seconds:0.00} s from the request until the level is seen");
        double longest = isFirstLoad ? LongestFirstFrame : LongestFrame;
        isFirstLoad = false;
        Check("smooth_load", frames.Milliseconds < longest, $"a frame took {frames.Milliseconds:0} ms");
    }

    /// <summary>Plays again until the match is won.</summary>
    private IEnumerator<Wait> Win()
    {
        int tries = 1;
        for (; tries <= MostTries; tries++)
        {
            yield return Wait.Run(Play(shows: true));
            if (Match.succeeded)
                break;
            yield return Wait.Run(guest.Enter("level_review_retry"));
        }
        Figure("tries", tries, "matches");
        CheckEnding("won", Condition.LevelComplete, succeeds: true);
        Check("progress_kept", ProgressManager.HasPassedLevel(Match.levelData), "the level does not count as passed");
    }

    private IEnumerator<Wait> RunOutOfTime()
    {
        LevelSettings.difficulty = Difficulty.Easy;
        yield return Wait.Run(Play());
        CheckEnding("time_out", Condition.TimeOut, succeeds: true);
    }

    private IEnumerator<Wait> LastLongEnough()
    {
        yield return Wait.Run(Play(() => Match.gameTime > 65));
        guest.Rig.Kill(null, DamageTypes.Projectile);
        yield return Wait.Run(guest.WaitForReview());
        CheckEnding("survived", Condition.PlayerKilled, succeeds: true);
        LevelSettings.difficulty = Difficulty.Normal;
    }

    /// <summary>Puts the player below the safety net.</summary>
    private IEnumerator<Wait> Fall()
    {
        yield return Wait.Run(Play(() => Match.gameTime > 1));
        guest.Rig.StopPlayerImmediate(unhookGrapples: true);
        guest.Rig.Position = UnderTheNet;
        yield return Wait.Run(guest.WaitForReview());
        CheckEnding("fell", Condition.PlayerFell, succeeds: false);
    }

    /// <summary>Stands still with 1 health until an enemy hits.</summary>
    private IEnumerator<Wait> BeKilled()
    {
        bool isTold = false;
        World.Sound.Posted += (name, _) => isTold |= name == "Player_UI_Announce_Game_Over";
        yield return Wait.Run(Play(() => Match.isActive));
        guest.Rig.health = 1;
        yield return Wait.Until(() => Match.state == GameManager.GameState.Complete);
        yield return Wait.Run(guest.WaitForReview());
        CheckEnding("killed", Condition.PlayerKilled, succeeds: false);
        Check("loss_is_told", isTold, "the announcer did not say that the game is over");
    }

    /// <summary>Plays from the start popup until the match is over or the condition holds.</summary>
    private IEnumerator<Wait> Play(Func<bool>? until = null, bool shows = false)
    {
        order.Follow(Match);
        yield return Wait.RealSeconds(1);
        if (shows)
            Mark("start popup");
        yield return Wait.Run(guest.GetReady());
        var bot = new FightBot(guest.Rig, Player) { WantedSpeed = Speed };
        double nextPicture = World.Clock.Time + 5;
        while (Match.state != GameManager.GameState.Complete && until?.Invoke() is not true)
        {
            bot.Play();
            if (shows && World.Clock.Time > nextPicture)
            {
                Mark("fight");
                nextPicture = World.Clock.Time + 12;
            }
            yield return Wait.Frame;
        }
        bot.Stop();
        if (until is not null)
            yield break;
        yield return Wait.RealSeconds(1);
        if (shows)
            Mark("end");
        yield return Wait.Run(guest.WaitForReview());
        yield return Wait.RealSeconds(0.5f);
        if (shows)
            Mark("review");
    }

    private void CheckEnding(string name, Condition expected, bool succeeds)
    {
        var record = Match.gameSessionInfo;
        Figure($"{name}_after", record.gameDuration, "s");
        Check(name, record.gameCompleteState == expected && record.succeeded == succeeds, $"it ended as {record.gameCompleteState}");
        Console.WriteLine($"order of {name}: {order}");
        Check($"{name}_in_order", order.IsAsPromised(succeeds), order.ToString());
    }
}
