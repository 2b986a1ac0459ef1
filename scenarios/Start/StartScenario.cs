namespace Vorax.Scenarios;

/// <summary>
/// The game as it is released: published into a folder, started in a window without display and played by a script. Tells how
/// long a player waits for the menu and for a level, and what the slowest frame of his first fight takes.
/// </summary>
public sealed class StartScenario : ReleasedScenario
{
    private const double LongestUntilMenu = 1.8;
    private const double LongestUntilSeen = 0.5;
    private const double LongestFrame = 10;

    public override string Name => "start";

    public override string About => "the released program from its start to its first fight: how long players wait";

    public override bool MeasuresSpeed => true;

    private float FightSeconds => IsShort ? 8 : 25;

    protected override void Try()
    {
        var game = new ReleasedGame(ReleasedGame.Publish(Path.Combine(Scratch, "game")), Data);
        // The first start on a machine lets the driver translate all shaders; it keeps them for the next.
        var first = game.Play(fightSeconds: 0);
        Figure("first_menu_time", first["menu_time"], "s until the menu answers, at the first start ever");
        var usual = game.Play(FightSeconds);
        Tell("menu_time", LongestUntilMenu, "s until the menu answers");
        Figure("menu_work", usual["menu_work"], "s of them the game's thread works");
        Tell("seen_time", LongestUntilSeen, "s from the request for a level until it is seen");
        Figure("seen_work", usual["seen_work"], "s of them the game's thread works");
        Tell("first_fight", LongestFrame, "ms of work in the slowest frame of the first fight, without drawing");
        Figure("first_fight_picture", usual["first_fight_picture"], "ms to draw its slowest picture, software driver included");
        Check("fights", usual["kills"] > 0, "nobody was hit, so there was no fight");
        Check("ends_well", first["exit"] == 0 && usual["exit"] == 0, $"the program ended with {first["exit"]} and {usual["exit"]}");

        void Tell(string name, double most, string unit)
        {
            Figure(name, usual[name], unit);
            // One start tells little about a machine that has just built the game.
            if (!IsShort)
                Check(name, usual[name] <= most, $"more than {most}");
        }
    }
}
