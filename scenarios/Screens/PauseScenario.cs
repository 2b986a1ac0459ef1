/*
 * Goes from the menu into a lesson, pauses twice in flight, and returns to the menu to begin the
 * lesson again. Position and speed are noted around the first pause, to show that the player
 * stands still and then keeps his momentum. The second pause leads out through the quit button,
 * after which time must run at its normal rate. Swing, Stop and BeginLesson are the steps that
 * Script repeats.
 */
using Vorax.Content;

namespace Vorax.Scenarios;

/// <summary>Somebody picks the first lesson, stops in the middle of a swing, goes on, stops again and leaves.</summary>
public sealed class PauseScenario : Scenario
{
    private const float LongestWay = 20;

    private MatchGuest guest = null!;
    private Clicker mouse = null!;

    public override string Name => "pause";

    public override string About => "from the menu into a lesson, a pause there, and back";

    public override float Seconds => 60;

    public override void Build()
    {
        PersistentData.RunOnStart();
        World.Scenes.Load(GameContent.FirstScene);
    }

    public override IEnumerator<Wait> Script()
    {
        guest = new MatchGuest(World, Player);
        mouse = new Clicker(World, Player);
        yield return Wait.Run(guest.WaitForMenu());
        yield return Wait.RealSeconds(1);
        Mark("menu");
        yield return Wait.Frame;
        yield return Wait.Run(BeginLesson());
        var player = World.FindAny<GrapplePlayer>()!;
        var bot = new SwingBot(player, Player) { Goal = new Vector3(0, 175, 120), WantedSpeed = 80 };
        yield return Wait.Run(Swing(bot, 4));
        // Read before the pause, as the measure for the speed after it.
        float speed = player.speed;
        yield return Wait.Run(Stop());
        Mark("paused");
        // Taken once the pause has settled, so that the way flown while time was slowing down does
        // not count.
        var place = player.Position;
        yield return Wait.Run(mouse.Click("menu_settings"));
        yield return Wait.RealSeconds(2);
        Mark("settings");
        yield return Wait.Run(mouse.Click("menu_back"));
        yield return Wait.RealSeconds(1.5f);
        yield return Wait.RealSeconds(1);
        Check("stands_still", (player.Position - place).Length() < 0.01f, $"from {place} to {player.Position}");
        yield return Wait.Run(mouse.Click("pause_menu_resume"));
        // Leaves time for the return from the pause, before the state and speed are judged.
        yield return Wait.RealSeconds(3.7f);
        Mark("goes on");
        // Half the speed is enough, as the swing changes it anyway: after 60 m/s, more than 30
        // must be left.
        Check("goes_on", !TimeManager.isPaused && player.state == GrapplePlayer.PlayerState.Play && player.speed > speed / 2, $"{player.state}, {player.speed} m/s after {speed}");

        yield return Wait.Run(Swing(bot, 2));
        yield return Wait.Run(Stop());
        yield return Wait.Run(mouse.Click("pause_menu_quit"));
        yield return Wait.Run(guest.WaitForMenu());
        yield return Wait.RealSeconds(1);
        Mark("back");
        Check("time_runs_again", TimeManager.timeScale == 1, $"{TimeManager.timeScale}");
        yield return Wait.Run(BeginLesson());
        Check("plays_again", player.state == GrapplePlayer.PlayerState.Play, $"{player.state}");
    }

    private IEnumerator<Wait> Swing(SwingBot bot, float seconds)
    {
        for (double end = World.Clock.Time + seconds; World.Clock.Time < end;)
        {
            bot.Play();
            yield return Wait.Frame;
        }
    }

    private IEnumerator<Wait> Stop()
    {
        // Keys held by the bot would otherwise stay down throughout the pause.
        Player.ReleaseAll();
        Player.Tap(PlayerAction.Pause);
        yield return Wait.RealSeconds(0.8f);
    }

    private IEnumerator<Wait> BeginLesson()
    {
        // The fly button may already be on the screen; the training ground is only clicked if it
        // is not.
        if (mouse.Find("menu_fly") is null)
            yield return Wait.Run(mouse.Click("training_ground"));
        yield return Wait.Run(mouse.Click("menu_fly"));
        // Unscaled time, so that the limit also runs out if the game's own time stands still.
        for (double end = World.Clock.UnscaledTime + LongestWay; mouse.Find("lesson_begin") is null && World.Clock.UnscaledTime < end;)
            yield return Wait.Frame;
        yield return Wait.RealSeconds(1);
        yield return Wait.Run(mouse.Click("lesson_begin"));
        // Waits until the lesson lets the player grapple, since a bot could not swing before. If
        // no player is found, the wait ends as well.
        while (World.FindAny<GrapplePlayer>() is { grapplingEnabled: false })
            yield return Wait.Frame;
    }
}
