/*
 * Plays one level of the whole program by script. Build starts the persistent objects and loads
 * the first scene; Script then waits for the menu, enters a level, clicks its popup away and lets
 * a bot fight frame by frame until the match leaves its running states or time runs out. Each
 * stage waits for the state the next one relies on, and marks itself by name on the way.
 */
using Vorax.Campaign;
using Vorax.Content;
using Vorax.Engine;

namespace Vorax.Scenarios;

/// <summary>The real program from its first scene: somebody picks a level, plays it to its end and goes on.</summary>
public sealed class MatchScenario : Scenario
{
    public override string Name => "match";

    public override string About => "from the first scene of the program to the end of a level, and on";

    public override float Seconds => 300;

    public override void Build()
    {
        PersistentData.RunOnStart();
        World.Scenes.Load(GameContent.FirstScene);
    }

    public override IEnumerator<Wait> Script()
    {
        var clicker = new Clicker(World, Player);
        // The pattern also fails while there is no loader yet, so a missing one counts as still
        // loading.
        yield return Wait.Until(() => World.Scenes.ActiveName == LevelManager.Instance.mainMenuScene.scenePath && SceneLoader.Instance is { loadingScene: false });
        yield return Wait.RealSeconds(1);
        Mark("menu");
        yield return Wait.Run(new MatchGuest(World, Player).Enter("level_name_1_1"));
        Console.WriteLine($"{World.Clock.UnscaledTime:0.00} {SceneLoader.Instance!.loadingScene}");
        yield return Wait.RealSeconds(0.9f);
        Mark("loading");
        // The match is taken only after loading has ended, since the handlers and the loop below
        // keep to this one object.
        yield return Wait.Until(() => GameManager.Instance is not null && SceneLoader.Instance is { loadingScene: false });
        var match = GameManager.Instance!;
        // Listens before the popup is clicked away, so that the change to Ready is printed too.
        match.OnGameStateSet += state => Console.WriteLine($"{World.Clock.UnscaledTime:0.00} {state}");
        yield return Wait.RealSeconds(1);
        Mark("popup");
        Console.WriteLine($"{World.Clock.UnscaledTime:0.00} popup {match.levelStartPopup?.isVisible}");
        yield return Wait.Run(clicker.Click("level_intro_ready"));
        yield return Wait.Until(() => match.state == GameManager.GameState.Ready);
        yield return Wait.RealSeconds(1);
        Mark("ready");
        var bot = new FightBot(match.player!, Player);
        double start = World.Clock.Time;
        double next = 0;
        // These handlers count from the start of the fight: a wave at 52.5 with a start at 40 is
        // printed as 12.5.
        SpawnManager.Instance!.OnWaveStart += (number, index) => Console.WriteLine($"{World.Clock.Time - start:0.0} wave {number} {index}");
        EntityManager.Instance!.OnDamageReported += (by, who, type, damage, _) => { if (who is GrapplePlayer) Console.WriteLine($"{World.Clock.Time - start:0.0} hurt {damage} {type} left {who.health}"); };
        EntityManager.Instance!.OnKillReported += (by, who, type, _) => Console.WriteLine($"{World.Clock.Time - start:0.0} killed {who.Object.Name} {type}");
        // The pattern takes both states together before the &&, so the limit of 200 seconds of
        // game time holds for Ready as well as Active. When it ends the loop, the line after it
        // prints a state that is still one of these.
        while (match.state is GameManager.GameState.Ready or GameManager.GameState.Active && World.Clock.Time < start + 200)
        {
            bot.Play();
            // Starting from 0, this reports on the first pass, then on the first frame more than
            // six seconds after the last report.
            if (World.Clock.Time > next)
            {
                next = World.Clock.Time + 6;
                Mark("fight");
                Console.WriteLine($"{World.Clock.Time - start:0.0} at {match.player!.Position} speed {match.player.speed:0} enemies {EntityManager.Instance!.enemies.Count} health {match.player.health} points {ScoreManager.Instance!.points} x{ScoreManager.Instance.shards} hooked {match.player.isHooked}");
            }
            yield return Wait.Frame;
        }
        bot.Stop();
        Console.WriteLine($"{World.Clock.Time - start:0.0} {match.state} {match.gameSessionInfo.gameCompleteState} health {match.player!.health}");
        yield return Wait.RealSeconds(1);
        Mark("end");
        yield return Wait.RealSeconds(8);
        Mark("review");
    }
}
