using System.Numerics;
using Vorax.Campaign;
using Vorax.Content;
using Vorax.Content.Arenas;
using Vorax.Engine;

namespace Vorax.Scenarios;

/// <summary>Views of each arena: from the start, from above and below, from the menu, and in a fight.</summary>
public sealed class ArenasScenario : Scenario
{
    private const int FightPictures = 4;
    private const float SecondsBetweenPictures = 4;

    private GameObject eye = null!;

    public override string Name => "arenas";

    public override string About => "views of the arenas: from the start, the heights, just above the ground, in a fight";

    public override float Seconds => 200;

    public override void Build()
    {
        foreach (var arena in FreeArena.All)
            World.Scenes.Register(NameOfPlace(arena), arena.Build);
    }

    public override IEnumerator<Wait> Script()
    {
        eye = World.Create("Eye");
        eye.KeepAcrossScenes();
        eye.Add<Camera>().Priority = 100;
        yield return Wait.Run(Show(
            OilRig.Arena,
            ("high", new(-140, 200, -120), new(40, 95, 90)),
            ("low", new(30, 9, -150), new(-10, 40, 40)),
            ("back", new(60, 130, 290), new(-20, 100, -60)),
            ("side", new(-300, 90, -40), new(60, 110, 60)),
            ("under", new(-30, 40, -60), new(10, 78, 60)),
            ("above", new(0, 700, -420), new(0, 0, -10))));
        yield return Wait.Run(Show(
            City.Arena,
            ("high", new(-150, 262, -170), new(40, 120, 90)),
            ("low", new(-10, 10, -170), new(6, 70, 40)),
            ("back", new(30, 150, 240), new(-20, 110, -60)),
            ("side", new(-300, 120, -105), new(60, 110, 0)),
            ("canyon", new(137, 66, -250), new(132, 80, 0)),
            ("above", new(0, 800, -420), new(0, 0, -10))));
        eye.Destroy();
        yield return Wait.Run(Fight());
    }

    private IEnumerator<Wait> Fight()
    {
        World.Scenes.Load(GameContent.FirstScene);
        var guest = new MatchGuest(World, Player);
        yield return Wait.Run(guest.WaitForMenu());
        var levels = LevelManager.Instance.adventureLevels.levelList;
        foreach (var environment in (LevelData.LevelEnvironments[])[LevelData.LevelEnvironments.OilRig, LevelData.LevelEnvironments.City])
        {
            yield return Wait.Run(guest.Enter(levels.First(level => level.levelEnvironment == environment)));
            yield return Wait.Run(guest.GetReady());
            var bot = new FightBot(guest.Rig, Player);
            yield return Wait.Run(guest.Begin(bot));
            for (int picture = 1; picture <= FightPictures; picture++)
            {
                for (double end = World.Clock.Time + SecondsBetweenPictures; World.Clock.Time < end;)
                {
                    bot.Play();
                    yield return Wait.Frame;
                }
                Mark($"{environment} fight {picture}".ToLowerInvariant());
            }
            bot.Stop();
            yield return Wait.Frame;
        }
    }

    // Nothing but the place: no match, no player.
    private static string NameOfPlace(Arena arena) => arena.Name + " to look at";

    private IEnumerator<Wait> Show(Arena arena, params (string Moment, Vector3 Place, Vector3 Sight)[] views)
    {
        World.Scenes.Load(NameOfPlace(arena));
        yield return Wait.Seconds(1);
        yield return Wait.Run(Show(arena, "start", arena.Start + new Vector3(0, 1.4f, 0), new(0, 110, 0)));
        foreach (var (moment, place, sight) in views)
            yield return Wait.Run(Show(arena, moment, place, sight));
        yield return Wait.Run(Show(arena, "menu", arena.Vantage.Place, arena.Vantage.Sight));
    }

    private IEnumerator<Wait> Show(Arena arena, string moment, Vector3 place, Vector3 sight)
    {
        eye.SetPose(place, Maths.LookRotation(sight - place));
        yield return Wait.Frame;
        Mark($"{arena.Name} {moment}".ToLowerInvariant());
        yield return Wait.Frame;
    }
}
