using Vorax.Content.Arenas;
using Vorax.Content;

namespace Vorax.Scenarios;

/// <summary>Every place as players come to know it: how long it takes to load, and how it looks from all sides and in a fight.</summary>
public sealed class PlacesScenario : Scenario
{
    private const double LongestLoad = 0.8;
    private const double LongestFrame = 50;

    private const int FightPictures = 3;
    private const float SecondsBetweenPictures = 5;

    private MatchGuest guest = null!;
    private SlowestFrame frames = null!;
    private GameObject eye = null!;

    public override string Name => "places";

    public override string About => "every place: its loading, its start, heights and depths, and a fight in it";

    public override float Seconds => 400;

    public override bool MeasuresSpeed => true;

    public override void Build()
    {
        foreach (var arena in ArenaCatalogue.All)
            World.Scenes.Register(NameOfView(arena), arena.Build);
        World.Scenes.Load(GameContent.FirstScene);
    }

    public override IEnumerator<Wait> Script()
    {
        guest = new MatchGuest(World, Player);
        frames = World.Create("Frames").Add<SlowestFrame>();
        frames.Object.KeepAcrossScenes();
        yield return Wait.Run(guest.WaitForMenu());
        yield return Wait.RealSeconds(1);
        // What all levels share is compiled with the first one.
        if (Measures)
            yield return Wait.Run(guest.Enter(LevelIn(ArenaCatalogue.All[0])));
        foreach (var arena in SomeOf(ArenaCatalogue.All))
        {
            yield return Wait.Run(Load(arena));
            if (!Measures)
                yield return Wait.Run(Fight(arena));
        }
        if (!Measures)
            yield return Wait.Run(LookAround());
    }

    private IEnumerator<Wait> Load(Arena arena)
    {
        frames.Reset();
        yield return Wait.Run(guest.Enter(LevelIn(arena)));
        if (!Measures)
            yield break;
        string name = arena.Name.ToLowerInvariant().Replace(' ', '_');
        double seconds = guest.LoadTime + frames.Overrun / 1000;
        Figure($"{name}_load_time", seconds, "s until it is seen");
        Figure($"{name}_slowest_frame", frames.Milliseconds, "ms of work, without drawing");
        Check($"{name}_load_time", seconds < LongestLoad, $"{seconds:0.00} s from the request until it is seen");
        Check($"{name}_smooth_load", frames.Milliseconds < LongestFrame, $"a frame took {frames.Milliseconds:0} ms");
    }

    private IEnumerator<Wait> Fight(Arena arena)
    {
        yield return Wait.Run(guest.GetReady());
        var bot = new FightBot(guest.Rig, Player);
        yield return Wait.Run(guest.Begin(bot));
        guest.Rig.healthMax = 1000;
        guest.Rig.Reset();
        for (int picture = 1; picture <= FightPictures; picture++)
        {
            for (double end = World.Clock.Time + SecondsBetweenPictures; World.Clock.Time < end;)
            {
                bot.Play();
                yield return Wait.Frame;
            }
            Mark($"{arena.Name} fight {picture}".ToLowerInvariant());
        }
        bot.Stop();
        yield return Wait.Frame;
    }

    // Nothing but the place: no match, no player.
    private IEnumerator<Wait> LookAround()
    {
        eye = World.Create("Eye");
        eye.KeepAcrossScenes();
        eye.Add<Camera>().Priority = 100;
        foreach (var arena in ArenaCatalogue.All)
        {
            World.Scenes.Load(NameOfView(arena));
            yield return Wait.Seconds(1);
            yield return Wait.Run(Show(arena, "start", new Vantage(arena.Start + new Vector3(0, 1.4f, 0), new Vector3(0, 110, 0))));
            foreach (var (moment, vantage) in arena.Views)
                yield return Wait.Run(Show(arena, moment, vantage));
            yield return Wait.Run(Show(arena, "menu", arena.Vantage));
        }
    }

    private IEnumerator<Wait> Show(Arena arena, string moment, Vantage vantage)
    {
        eye.SetPose(vantage.Place, Maths.LookRotation(vantage.Sight - vantage.Place));
        yield return Wait.Frame;
        Mark($"{arena.Name} {moment}".ToLowerInvariant());
        yield return Wait.Frame;
    }

    private static string NameOfView(Arena arena) => arena.Name + " to look at";

    /// <summary>The same enemies everywhere, so that places can be compared.</summary>
    private static LevelData LevelIn(Arena arena)
    {
        var usual = LevelManager.Instance.adventureLevels.levelList.First(static level => level.gameMode == GameManager.GameMode.Timed);
        return new LevelData
        {
            levelName = "Look around",
            levelDisplayName = usual.levelDisplayName,
            levelEnvironment = Enum.Parse<LevelData.LevelEnvironments>(arena.Name.Replace(" ", ""), ignoreCase: true),
            gameMode = usual.gameMode,
            gameDuration = usual.gameDuration,
            music = usual.music,
            spawnWaves = usual.spawnWaves,
        };
    }
}
