/*
 * Photographs each arena in the catalogue empty, then the places of the adventure levels during a
 * fight. Script first moves a camera of its own through the views of an arena, one scene after the
 * other. It then removes that camera and lets a bot play matches as a guest, marking moments at
 * even intervals. The marked moments become the pictures.
 */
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
        foreach (var arena in ArenaCatalogue.All)
            World.Scenes.Register(NameOfPlace(arena), arena.Build);
    }

    public override IEnumerator<Wait> Script()
    {
        eye = World.Create("Eye");
        // Show loads a new scene for each arena, and the same eye has to outlast them all.
        eye.KeepAcrossScenes();
        eye.Add<Camera>().Priority = 100;
        foreach (var arena in ArenaCatalogue.All)
            yield return Wait.Run(Show(arena));
        // Must be gone before the fight, which is to be seen through the player's camera and not
        // through this one.
        eye.Destroy();
        yield return Wait.Run(Fight());
    }

    private IEnumerator<Wait> Fight()
    {
        World.Scenes.Load(GameContent.FirstScene);
        var guest = new MatchGuest(World, Player);
        yield return Wait.Run(guest.WaitForMenu());
        var levels = LevelManager.Instance.adventureLevels.levelList;
        // Several levels may share an environment; the first of each stands for the rest.
        foreach (var level in levels.DistinctBy(static level => level.levelEnvironment))
        {
            yield return Wait.Run(guest.Enter(level));
            yield return Wait.Run(guest.GetReady());
            var bot = new FightBot(guest.Rig, Player);
            yield return Wait.Run(guest.Begin(bot));
            for (int picture = 1; picture <= FightPictures; picture++)
            {
                // Runs on the world's clock, and the bot needs its turn in each frame. Four
                // pictures, four seconds apart, make about 16 seconds of fight per environment.
                for (double end = World.Clock.Time + SecondsBetweenPictures; World.Clock.Time < end;)
                {
                    bot.Play();
                    yield return Wait.Frame;
                }
                Mark($"{level.levelEnvironment} fight {picture}".ToLowerInvariant());
            }
            bot.Stop();
            yield return Wait.Frame;
        }
    }

    // Nothing but the place: no match, no player.
    private static string NameOfPlace(Arena arena) => arena.Name + " to look at";

    private IEnumerator<Wait> Show(Arena arena)
    {
        World.Scenes.Load(NameOfPlace(arena));
        yield return Wait.Seconds(1);
        yield return Wait.Run(Show(arena, "start", new Vantage(arena.Start + new Vector3(0, 1.4f, 0), new Vector3(0, 110, 0))));
        foreach (var (moment, vantage) in arena.Views)
            yield return Wait.Run(Show(arena, moment, vantage));
        yield return Wait.Run(Show(arena, "menu", arena.Vantage));
    }

    private IEnumerator<Wait> Show(Arena arena, string moment, Vantage vantage)
    {
        // Sight is a point and not a direction: from (0, 1.4, -50) towards (0, 110, 0) the eye
        // looks along (0, 108.6, 50).
        eye.SetPose(vantage.Place, Maths.LookRotation(vantage.Sight - vantage.Place));
        yield return Wait.Frame;
        Mark($"{arena.Name} {moment}".ToLowerInvariant());
        yield return Wait.Frame;
    }
}
