/*
 * Plays one level twice and compares the seconds of zip advice and the number of pools between the
 * matches. Within each match it also checks that slow-motion energy stands still while a codex
 * page is read, and that a token is visible in every frame. Fly, ReadInSlowMotion and WatchToken
 * run in this order on the same rig. The player's understood hints are replaced for the visit and
 * put back at the end.
 */
using Vorax.Content.Match;

namespace Vorax.Scenarios;

/// <summary>Two matches of the same level: energy that reading leaves alone, tokens that stay in sight, advice for each match.</summary>
internal sealed class MomentsAgain : SecondVisit
{
    private const int Level = 2;
    private const float LongestFlight = 900;

    /// <summary>For so many seconds a match tells who never does it.</summary>
    private const float Patience = 15;
    private const float TimeToRead = 3;
    private const float Watched = 3;

    public override string Name => "moments";

    private GrapplePlayer Rig => Guest.Rig;

    public override IEnumerator<Wait> Try()
    {
        // A copy, because the list itself is cleared on the next line and filled again at the end.
        var understood = PersistentData.data.understoodHints.ToList();
        PersistentData.data.understoodHints.Clear();
        // All hints but Zip count as understood, so Zip is the one left to be taught.
        PersistentData.data.understoodHints.AddRange(Enum.GetNames<Hints.Hint>().Where(static name => name != nameof(Hints.Hint.Zip)));
        float advised = 0;
        int pools = 0;
        for (int match = 1; match <= 2; match++)
        {
            // Whoever only flies about gets to know the same, and sooner.
            LevelSettings.mods.noEnemies = true;
            yield return Wait.Run(Guest.Enter(LevelManager.Instance.adventureLevels.levelList[Level]));
            yield return Wait.Run(Guest.GetReady());
            float now = 0;
            yield return Wait.Run(Fly(seconds => now = seconds));
            advised = match == 1 ? now : advised;
            Figure($"zip_advice_{match}", now, "s");
            // Fly stops in the first frame at or past 15 seconds, so 15.01 and 15.02 pass within
            // the tolerance, while 15 and 3 do not.
            Compare("seconds of advice on zips", advised, now, tolerance: 1);
            yield return Wait.Run(ReadInSlowMotion());
            yield return Wait.Run(WatchToken());
            // Counted at the same point of both matches; more in the second would mean that pools
            // pile up.
            pools = match == 1 ? SimplePool.GetAllPrefabs().Count() : pools;
            Compare("number of pools", pools, SimplePool.GetAllPrefabs().Count());
            LevelManager.Instance.LoadMainMenu();
            yield return Wait.Run(Guest.WaitForMenu());
            yield return Wait.RealSeconds(0.5f);
        }
        Compare("advice is given at all", true, advised > 0);
        PersistentData.data.understoodHints.Clear();
        PersistentData.data.understoodHints.AddRange(understood);
    }

    // He never zips, so he is told as long as a match has patience.
    private IEnumerator<Wait> Fly(Action<float> tellAdvice)
    {
        var bot = new PractisedPlayer(Rig, Player);
        var hints = Rig.Get<Hints>()!;
        // A fall must not end it.
        LevelSettings.mods.respawnOnDeath = true;
        float advised = 0;
        // Ends after 15 seconds of advice, or after 900 seconds of game time if the advice never
        // adds up to that.
        for (double end = World.Clock.Time + LongestFlight; World.Clock.Time < end && advised < Patience;)
        {
            Rig.health = Rig.healthMax;
            bot.Play();
            // Must follow Play, which may have pressed Zip in this very frame.
            Player.Release(PlayerAction.Zip);
            // Adds real time, so slow motion does not shorten the advice that is counted.
            advised += hints.current == Hints.Hint.Zip ? World.Clock.UnscaledDeltaTime : 0;
            yield return Wait.Frame;
        }
        Player.ReleaseAll();
        tellAdvice(advised);
    }

    private IEnumerator<Wait> ReadInSlowMotion()
    {
        var registry = UnlockManager.Instance!;
        Rig.StartPlayerWithVelocity(new Vector3(0, 40, 0));
        Rig.remainingSlowmoTime = SlowmoEnergy.Most;
        Rig.SetSlowmoActive(true, force: true, silent: true);
        yield return Wait.RealSeconds(0.5f);
        // Read after half a second of slow motion and just before the page opens, so that only
        // what is used during reading counts.
        float before = Rig.remainingSlowmoTime;
        registry.StartRoutine(registry.unlocks.OfType<EntityCodexUnlock>().First().DoUnlock());
        yield return Wait.RealSeconds(TimeToRead);
        Compare("energy after a page of the codex", before, Rig.remainingSlowmoTime, tolerance: 0.1);
        Mark("page of the codex");
        // Taps Pause every 0.3 real seconds until the page has gone, for 20 seconds at most.
        for (double end = World.Clock.UnscaledTime + 20; registry.isPlayingExperience && World.Clock.UnscaledTime < end;)
        {
            Player.Tap(PlayerAction.Pause);
            yield return Wait.RealSeconds(0.3f);
        }
        yield return Wait.RealSeconds(1);
    }

    // One that nobody has given an end.
    private IEnumerator<Wait> WatchToken()
    {
        var token = SimplePool.Spawn(Pickups.Token, Rig.Position + new Vector3(0, 200, 0), Quaternion.Identity);
        var look = token.Get<CollectionTokenPickup>()!.look.meshObjectsParent!;
        int seen = 0;
        int frames = 0;
        // Frames and sightings are counted in the same pass, so they are equal only if the token
        // was active in each frame, whatever the frame rate.
        for (double end = World.Clock.UnscaledTime + Watched; World.Clock.UnscaledTime < end; frames++)
        {
            seen += look.ActiveSelf ? 1 : 0;
            yield return Wait.Frame;
        }
        Compare("frames in which a token is seen", frames, seen);
        SimplePool.Despawn(token);
    }
}
