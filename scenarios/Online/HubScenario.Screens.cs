/*
 * Brings up, on one bench with two clients, what a player has to read, and marks a picture of each
 * in the first client's world. `PictureScreens` sets up the bench and goes through the menus, then
 * lends bench and world to `PictureStart` for the race and to `PictureBar` for the giant. The
 * order matters: each part clears away its own screens or event before the next begins.
 */
using Vorax.Content.Arenas;
using Vorax.Content.Bosses;

namespace Vorax.Scenarios;

// Whether everything can be read: menus at the place where one arrives, a race's start, a giant's bar with arrows about.
public sealed partial class HubScenario
{
    private const double SecondsToOpen = 1.2;
    private const double SecondsUntilGiant = 11;
    /// <summary>
    /// The longest wait for each step of a race; the bench goes on as soon as the state is reached.
    /// </summary>
    private const double LongestInvitation = 40;

    private IEnumerator<Wait> PictureScreens()
    {
        using var bench = new Bench(seed: 15);
        bench.Open();
        for (int i = 0; i < 2; i++)
            Arrive(bench, bench.Add(RoundTrip, LostShare));
        bench.Run(SecondsToOpen);
        var reader = bench.Clients[0].World;
        GrapplePlayer rig;
        using (reader.Enter())
        {
            rig = EntityManager.Instance!.player!;
            // Hints are switched off for all that follows, so that none lies over what is to be
            // read.
            rig.Get<Hints>()!.Enabled = false;
        }
        var pause = rig.pauseMenuController!;
        foreach (var (moment, open) in ((string, Action)[])[("pause menu", pause.Pause), ("shop", pause.ShowShop), ("codex", pause.ShowCodex)])
        {
            using (reader.Enter())
                open();
            bench.Run(SecondsToOpen);
            Mark(moment, reader);
            yield return Wait.Frame;
            // What fills the screen is hidden before the next one opens; if nothing does, there is
            // nothing to wait for.
            if (pause.fullscreenController!.isOpen)
            {
                using (reader.Enter())
                    pause.fullscreenController.Hide();
                bench.Run(SecondsToOpen);
            }
        }
        using (reader.Enter())
            pause.Resume();
        bench.Run(SecondsToOpen);
        yield return Wait.Run(PictureStart(bench, reader));
        yield return Wait.Run(PictureBar(bench, reader));
    }

    private IEnumerator<Wait> PictureStart(Bench bench, World racer)
    {
        RaceGameEvent race;
        using (racer.Enter())
        {
            race = GameEventManager.Instance!.gameEvents.OfType<RaceGameEvent>().First();
            race.Offer();
        }
        bench.RunUntil(() => race.state == GameEventState.Inviting, LongestInvitation);
        bench.Run(SecondsToOpen);
        // The first client offers the race and the second accepts it.
        bench.Clients[1].Keys.Tap(PlayerAction.Answer);
        bench.RunUntil(() => race.state == GameEventState.Ready, LongestInvitation);
        bench.Run(SecondsToOpen);
        Mark("race begins", racer);
        yield return Wait.Frame;
        bench.RunUntil(() => race.state == GameEventState.Started, LongestInvitation);
        bench.Run(2 * SecondsToOpen);
        Mark("race has begun", racer);
        yield return Wait.Frame;
        // Ends the event, so that it does not show in the pictures of the bar; there may be none
        // left by now.
        using (racer.Enter())
            GameEventManager.Instance!.shownEvent?.Quit();
    }

    private IEnumerator<Wait> PictureBar(Bench bench, World fighter)
    {
        MakeSturdy(bench.Server.World);
        using (bench.Server.World.Enter())
            GameEventManager.Instance!.spawnHubs.OfType<GiantsBeacon>().Single().Bring(Giants.Missile);
        bench.Run(SecondsUntilGiant);
        for (int i = 0; i < 4; i++)
        {
            // Three times he looks down at the middle, at 45 degrees from 110 up and 110 back; the
            // fourth time he looks at a point 100 to the side.
            PlayerPlace.Put(fighter, new Vector3(0, 110, -110), new Vector3(i == 3 ? 100 : 0, 0, 0));
            bench.Run(0.7);
            Mark($"bar and arrows {i + 1}", fighter);
            yield return Wait.Frame;
            bench.Run(3);
        }
    }
}
