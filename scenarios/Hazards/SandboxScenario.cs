/*
 * Plays the sandbox through the player's own aim and trigger, and measures whether calling and
 * clearing enemies leaves anything behind. Script enters the level through MatchGuest, then either
 * shows the boards or tests the tokens, plays two equal halves and lets Judge compare the end with
 * a snapshot taken between them. A round is Play, with five calls and a stretch of fighting, and
 * then Clear. Calls and clearing go through Shoot, which aims with gaze and presses through
 * ClickOnce until the target reports damage. Script must set guest, rig and gaze before these run.
 */
using Vorax.Content.Zones;
using Vorax.Content;

namespace Vorax.Scenarios;

/// <summary>Somebody who plays with the sandbox for an hour: calls what he likes, takes weapons, clears the sky and begins again.</summary>
public sealed partial class SandboxScenario : Scenario
{
    private const float HourSeconds = 3600;
    private const float ShortSeconds = 240;
    private const int CallsInRound = 5;
    private const float PlaySeconds = 7;
    /// <summary>
    /// Shoot presses the trigger while gaze.LookAt returns less than this, and otherwise spends the
    /// frame on turning further.
    /// </summary>
    private const float AimedWell = 1;

    /// <summary>Seconds for which a finger stays on the button, and until it presses again.</summary>
    private const float Click = 0.09f;
    /// <summary>
    /// With Click this makes 0.34 seconds a press, so at most 12 presses begin within the 4 seconds
    /// of Patience.
    /// </summary>
    private const float BetweenClicks = 0.25f;

    /// <summary>Nobody aims at one token for longer.</summary>
    private const float Patience = 4;

    /// <summary>Seconds until the last cloud has gone.</summary>
    private const float LongestSmoke = 15;

    /// <summary>Something always blinks. What calls leave behind would soon be hundreds.</summary>
    private const int MostStragglers = 3;

    /// <summary>
    /// Share by which the second half may add to all that was made: now and then a crowd is larger than any before. One object left behind
    /// by every second call would be more.
    /// </summary>
    private const double MostGrowth = 0.05;

    private MatchGuest guest = null!;
    private GrapplePlayer rig = null!;
    private Gaze gaze = null!;
    /// <summary>
    /// Counts what goes through Call, so the crowd of TryEndlessMode is in it as well; the shots of
    /// TryTokens and Show are not.
    /// </summary>
    private int calls;
    /// <summary>
    /// Calls that left the station's unit count no higher although it had said that it could act.
    /// </summary>
    private int refusals;

    public override string Name => "sandbox";

    public override string About => "an hour of calling enemies and clearing them away again";

    public override float Seconds => HourSeconds + 120;

    public override float FrameRate => 40;

    public override void Build() => World.Scenes.Load(GameContent.FirstScene);

    public override IEnumerator<Wait> Script()
    {
        CodexProgressManager.CompleteProgress();
        guest = new MatchGuest(World, Player);
        yield return Wait.Run(guest.WaitForMenu());
        yield return Wait.Run(guest.Enter(SandboxLevels.OilRig));
        yield return Wait.Run(guest.WaitForReady());
        rig = guest.Rig;
        gaze = new Gaze(rig, Player, 900);
        Mark("boards");
        rig.StartPlayerWithVelocity(Vector3.Zero);
        yield return Wait.Seconds(0.5f);
        Stand();

        // OfType drops the nulls of stations without a SpawnTargetEnemy, such as the endless mode
        // switch, so Play never draws one of them.
        var targets = SpawnController.spawnControllers.Select(static station => station.Get<SpawnTargetEnemy>()).OfType<SpawnTargetEnemy>().ToArray();
        var clearing = World.FindAny<ClearSpawnsOnHit>()!;
        Figure("kinds", targets.Length, "kinds");
        // Without measuring, the run ends after the pictures and no check is made.
        if (!Measures)
        {
            yield return Wait.Run(Show(targets));
            yield break;
        }
        Gulls.SendAway(World);
        yield return Wait.Run(TryTokens(clearing));
        // First throws if no kind has a performance cost of 1. The mode must still be on from
        // TryTokens.
        yield return Wait.Run(TryEndlessMode(targets.First(static target => target.Get<SpawnController>()!.performanceCost == 1), clearing));
        // Pools grow to the largest crowd that there ever was: in the first half it has been.
        yield return Wait.Run(PlayFor(HalfTime, targets, clearing));
        yield return Wait.Seconds(LongestSmoke);
        // Taken after the same wait for smoke as the final count in Judge, so that fading effects
        // weigh alike on both sides.
        var before = Remains.In(World);
        yield return Wait.Run(PlayFor(HalfTime, targets, clearing));
        yield return Wait.Seconds(LongestSmoke);
        Judge(before);
    }

    /// <summary>
    /// 1800 seconds, or 120 in a short run.
    /// </summary>
    private float HalfTime => (IsShort ? ShortSeconds : HourSeconds) / 2;

    private IEnumerator<Wait> PlayFor(float seconds, SpawnTargetEnemy[] targets, ClearSpawnsOnHit clearing)
    {
        // The clock is read between rounds, so a round once begun is played and cleared to its end
        // even if time runs out within it.
        for (double end = World.Clock.Time + seconds; World.Clock.Time < end;)
        {
            yield return Wait.Run(Play(targets));
            yield return Wait.Run(Clear(clearing));
        }
    }

    // On the perch again, unhurt, with both hands free.
    private void Stand()
    {
        rig.StopPlayerImmediate(unhookGrapples: true);
        SpawnManager.Instance!.MovePlayerToStartPosition();
        rig.invulnerable = true;
    }

    private IEnumerator<Wait> Play(SpawnTargetEnemy[] targets)
    {
        for (int i = 0; i < CallsInRound; i++)
            yield return Wait.Run(Call(targets[World.Random.Range(0, targets.Length)]));
        // Takes a weapon as whoever hooks its lantern does.
        EntityManager.Instance!.gunPickups.FirstOrDefault()?.Collect(rig.handRight.activeGrappleGun!.Object);
        // Enemies and the new weapon stay in play for this long before the player is put back.
        yield return Wait.Seconds(PlaySeconds);
        Stand();
        // Gives back the default weapons, so that the next round does not begin with what this one
        // picked up.
        rig.ResetToDefaultHandObjects(silent: true);
        yield return Wait.Seconds(1);
    }

    /// <summary>
    /// Shoots the token and judges from the station's unit count whether somebody came. With 3
    /// units before and 3 after, a station that could act has refused; with 4 after, it has not. A
    /// station that could not act beforehand adds to calls but not to refusals.
    /// </summary>
    private IEnumerator<Wait> Call(SpawnTargetEnemy target)
    {
        var station = target.Get<SpawnController>()!;
        // Must be read before the shot, because the call itself may use up what the station still
        // allows.
        bool mayAct = station.CanExecuteAction();
        int unitsBefore = station.currentSpawnedUnits;
        yield return Wait.Run(Shoot(target.Object));
        calls++;
        if (mayAct && station.currentSpawnedUnits <= unitsBefore)
            refusals++;
    }

    /// <summary>
    /// Aims and clicks until the token's HitTarget reports damage or Patience runs out. It returns
    /// the same way in both cases, so a caller who needs to know must listen or compare for
    /// himself.
    /// </summary>
    private IEnumerator<Wait> Shoot(GameObject token)
    {
        var struck = token.Get<HitTarget>()!;
        bool isHit = false;
        PlayerEntity.DamageReportedHandler notice = (_, _, _, _) => isHit = true;
        struck.OnDamageReported += notice;
        // The end is tested between clicks: a press that hits is still released and waited out
        // before the loop sees isHit.
        for (double end = World.Clock.Time + Patience; !isHit && World.Clock.Time < end;)
        {
            bool isAimed = gaze.LookAt(token.Position) < AimedWell;
            if (isAimed)
                yield return Wait.Run(ClickOnce());
            else
                yield return Wait.Frame;
        }
        // Shoot runs hundreds of times on the same tokens, and a handler left behind would stay on
        // the token with each run.
        struck.OnDamageReported -= notice;
        yield return Wait.Seconds(0.3f);
    }

    private IEnumerator<Wait> ClickOnce()
    {
        // Hold stays in force until Release, so the two must remain a pair; the pause after it
        // separates one press from the next.
        Player.Hold(PlayerAction.Fire);
        yield return Wait.Seconds(Click);
        Player.Release(PlayerAction.Fire);
        yield return Wait.Seconds(BetweenClicks);
    }

    private IEnumerator<Wait> Clear(ClearSpawnsOnHit clearing)
    {
        yield return Wait.Run(Shoot(clearing.Object));
        // Gives up after 12 seconds without a word. Enemies that still remain at the end of the
        // whole run fail the "enemies" check in Judge.
        for (double end = World.Clock.Time + 12; EntityManager.Instance!.enemies.Count > 0 && World.Clock.Time < end;)
            yield return Wait.Frame;
        // Sparks, splinters and shards.
        yield return Wait.Seconds(4);
    }

    /// <summary>
    /// Runs after the last Clear and the wait for smoke, when cost, units and enemies should be
    /// back at zero. Growth is measured against before, the snapshot from the middle of the run.
    /// </summary>
    private void Judge(Remains before)
    {
        var left = Remains.In(World).Since(before);
        int units = SpawnController.spawnControllers.Where(static station => station.spawnTargetIcon is not null).Sum(static station => station.currentSpawnedUnits);
        // With the sky cleared, a station that still cannot act is taken to be stuck.
        var refusing = SpawnController.spawnControllers.Where(static station => station.spawnTargetIcon is not null && !station.CanExecuteAction()).ToArray();
        Figure("calls", calls, "calls");
        Figure("refusals", refusals, "calls");
        Figure("cost", SpawnController.currentPerformanceCost, "points");
        Figure("units", units, "units");
        Figure("new_objects", left.Objects, "objects");
        Check("cost", SpawnController.currentPerformanceCost == 0, $"{SpawnController.currentPerformanceCost} points are never given back");
        Check("units", units == 0, $"{units} are still counted");
        Check("enemies", EntityManager.Instance!.enemies.Count == 0, $"{EntityManager.Instance.enemies.Count} did not leave");
        Check("stations", refusing.Length == 0, $"{refusing.Length} stations refuse for good");
        // Allows one refusal in twenty: of 100 calls 5 may fail, while 6 give 120 and break the
        // rule. Multiplying keeps whole numbers exact where a division would round.
        Check("calls", refusals * 20 <= calls, $"{refusals} of {calls} calls brought nobody");
        // Active objects may grow by up to MostStragglers, but the difference in entries must be
        // exactly 0.
        Check("left_in_play", left is { ActiveObjects: <= MostStragglers, Entries: 0 }, left.ToString());
        // A short run passes here whatever it finds. In a full one, 2000 objects at half time
        // allow 100 more.
        Check("pools", IsShort || left.Objects <= before.Objects * MostGrowth, left.ToString());
    }

    /// <summary>
    /// Makes the pictures: the board at rest, the other board after one shot at each token, and
    /// then the sky. It needs at least two targets, since it looks at targets[1].
    /// </summary>
    private IEnumerator<Wait> Show(SpawnTargetEnemy[] targets)
    {
        gaze.LookAt(targets[0].Position);
        yield return Wait.Seconds(0.3f);
        Mark("left board");
        foreach (var target in targets)
            yield return Wait.Run(Shoot(target.Object));
        // Looks anew in each frame, so the view has a second to come round and stays on the token
        // until the picture is marked.
        for (double end = World.Clock.Time + 1; World.Clock.Time < end;)
        {
            gaze.LookAt(targets[1].Position);
            yield return Wait.Frame;
        }
        Mark("right board in use");
        for (double end = World.Clock.Time + 3; World.Clock.Time < end;)
        {
            gaze.LookAt(new Vector3(0, 170, 0));
            yield return Wait.Frame;
        }
        Mark("what came");
        yield return Wait.Frame;
    }
}
