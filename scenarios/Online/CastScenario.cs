/*
 * Sends all kinds of the cast in batches against two bot players on a server, watches what both
 * clients see, and judges it at the end. Build makes the bench with this world as one client and a
 * second beside it; Script joins both, starts the watchers and runs Try for each batch. Try spawns
 * through Send and clears through ClearAll before the next batch may begin. The watchers work on
 * the bench's steps and gather in shared sets, which Judge reads only after the last batch.
 * Without Measures, Try takes pictures and Script stops before any judging.
 */
using Vorax.Content.Online;

namespace Vorax.Scenarios;

/// <summary>
/// Everything that lives fights two players on a server and dies there. Do both see the same, and does nothing stay?
/// </summary>
public sealed partial class CastScenario : Scenario
{
    private const float RoundTrip = 0.1f;
    private const float LostShare = 0.02f;

    /// <summary>Kinds that are tried together, so that a run takes minutes and no hours.</summary>
    private const int KindsAtOnce = 10;
    private const float SecondsToLive = 20;
    private const float ShortSecondsToLive = 5;

    /// <summary>Some burn before they fall, and wrecks lie for a while.</summary>
    private const float LongestDeath = 25;

    /// <summary>Nobody falls before all have seen him arrive.</summary>
    private const float SecondsBetweenKills = 0.5f;

    private readonly List<string> tried = [];
    /// <summary>
    /// Ids that KillAll has met once after their arrival; it kills them only when it meets them
    /// again.
    /// </summary>
    private readonly HashSet<uint> arrived = [];
    private readonly HashSet<PlayerBody> hunted = [];
    private Bench bench = null!;
    private Machine second = null!;
    private CopyWatch copies = null!;
    private SoundWatch sounds = null!;
    /// <summary>
    /// Read by both bots whenever they play, so setting it once stops both.
    /// </summary>
    private bool isOver;

    public override string Name => "cast";

    public override string About => "every enemy, shot and boss on a server with two players: what differs on their screens, and what stays";

    public override float Seconds => 1500;

    private World Server => bench.Server.World;

    private double Now => World.Clock.UnscaledTime;

    public override void Build()
    {
        bench = new Bench(World.Random.Range(0, int.MaxValue));
        bench.Accompany(World, RoundTrip, LostShare);
        second = bench.Add(RoundTrip, LostShare);
    }

    public override IEnumerator<Wait> Script()
    {
        // The order counts: the server has to listen before anybody joins, and both have to play
        // before the bots get hold of their players.
        yield return Wait.Run(Await("server_listens", () => bench.Server.Session.IsServer, longest: 20));
        bench.Join(World);
        bench.Join(second);
        yield return Wait.Run(Await("both_play", () => Bench.IsPlaying(World) && Bench.IsPlaying(second.World), longest: 20));
        Machine.Play(World, Player, Swing);
        second.Play(Swing);
        yield return Wait.Run(EmptyHub());
        // The watchers start on an emptied hub and before the first batch, so that what they note
        // belongs to the kinds that are tried.
        copies = new CopyWatch(Server, [World, second.World]);
        bench.Stepped += () => copies.Look(Now);
        sounds = new SoundWatch(bench);
        sounds.Follow(World);
        var leftovers = new[] { Server, World, second.World }.Select(static world => new Leftovers(world)).ToArray();
        WatchAttacks();
        foreach (var batch in Batches())
            yield return Wait.Run(Try(batch));
        if (!Measures)
            yield break;
        yield return Wait.Run(MeasureFrames());
        // Ropes leave marks for a moment.
        isOver = true;
        yield return Wait.RealSeconds(3);
        Judge([.. leftovers.SelectMany(static world => world.Find())]);
        // Comes last and on a hub of its own; its checks are separate from those in Judge.
        CountLockedOut();
    }

    public override void Finish() => bench.Dispose();

    private Action Swing(GrapplePlayer player, ScriptedActions keys)
    {
        // The bots do not shoot, which leaves the enemies alive for the time they are given. What
        // comes back is called again and again, and asks isOver each time.
        var bot = new FightBot(player, keys) { Shoots = false };
        return () =>
        {
            if (isOver)
                bot.Stop();
            else
                bot.Play();
        };
    }

    private IEnumerator<Wait> EmptyHub()
    {
        EmptyPlace.Of(Server);
        yield return Wait.RealSeconds(3);
    }

    // Bosses send everybody else away when they fall.
    private static IEnumerable<Template[]> Batches() =>
        Cast.All.Except(Cast.Bosses).Chunk(KindsAtOnce).Concat(Cast.Bosses.Chunk(1));

    private IEnumerator<Wait> Try(Template[] kinds)
    {
        foreach (var kind in kinds)
        {
            Send(kind);
            tried.Add(kind.Name);
        }
        // A shot may begin its life in a rock, and end it there before anybody hears of it.
        yield return Wait.RealSeconds(0.5f);
        // Sends a second one of each kind that the watch has not seen by now. It is not added to
        // tried again, as Judge compares that count with the size of the cast.
        foreach (var kind in kinds.Where(kind => !copies.Seen.Contains(kind.Name)))
            Send(kind);
        // Each batch lives 20 s in a full run, but only 5 s in a short one or for pictures.
        yield return Wait.RealSeconds(IsShort || !Measures ? ShortSecondsToLive : SecondsToLive);
        if (!Measures)
            yield return Wait.Run(Picture(kinds));
        yield return Wait.Run(ClearAll());
    }

    private void Send(Template kind)
    {
        using var turn = Server.Enter();
        var ground = Ground.home!;
        ground.Spawn(kind, ground.GetSpawnPosition(SpawnWaveData.Position.Random), Server.Random.Rotation);
    }

    /// <summary>A copy of each kind, as a client sees it.</summary>
    private IEnumerator<Wait> Picture(Template[] kinds)
    {
        var eye = World.Create("Camera");
        eye.Add<Camera>().Priority = 10;
        foreach (var kind in kinds)
        {
            // A kind that has no copy left here is passed over without a mark.
            if (World.Network!.Objects.FirstOrDefault(copy => copy.Object.Template == kind) is not { } copy)
                continue;
            float size = copy.Get<GrappleEnemy>()!.GetBounds().Size.Length();
            // Stands further off for bigger ones: a size of 4 gives a factor of 10, so the eye is
            // 6 to the side, 4 above and 12 in front, 14 away in all.
            eye.SetPose(copy.Position + new Vector3(-0.6f, 0.4f, -1.2f) * (size + 6), Quaternion.Identity);
            eye.LookAt(copy.Position);
            Mark(kind.Name.ToLowerInvariant());
            yield return Wait.Frame;
        }
        eye.Destroy();
    }

    /// <summary>Kills all, and sends away who lies there and waits to be raised.</summary>
    private IEnumerator<Wait> ClearAll()
    {
        // Repeats until KillAll finds nobody or the time is up. One round is never enough, since
        // the first meeting only notes an enemy.
        for (double end = Now + LongestDeath; Now < end && KillAll() > 0;)
            yield return Wait.RealSeconds(SecondsBetweenKills);
        using (Server.Enter())
            EntityManager.Instance!.DespawnAllEnemies(silent: true);
        yield return Wait.RealSeconds(1.5f);
    }

    private int KillAll()
    {
        using var turn = Server.Enter();
        int left = 0;
        // Walks a copy, because a kill may change the session's list.
        foreach (var identity in bench.Server.Session.Objects.ToArray())
        {
            if (identity.Get<PlayerEntity>() is not { } entity || entity is PlayerBody)
                continue;
            // Counts also those who are dying or still arriving, so that ClearAll keeps waiting
            // for them.
            left++;
            // Its parts cannot be hurt while it arrives.
            bool mayFall = entity is not GrappleEnemy { carrier.lifeCycleState: PlayerEntity.LifeCycleState.Activating };
            // Add is true at the first meeting, which spares him for one round, and is not reached
            // while he arrives. Somebody who is arriving in rounds 1 and 2 is noted in round 3 and
            // killed in round 4, half a second later.
            if (mayFall && entity.isAlive && !arrived.Add(identity.NetId))
                entity.Kill(null, DamageTypes.System);
        }
        return left;
    }

    /// <summary>Notes whom somebody shoots at, and whom somebody hurts in another way.</summary>
    private void WatchAttacks()
    {
        using var turn = Server.Enter();
        // Catches each hurt that a player reports, including those by enemies that never fire a
        // shot.
        foreach (var player in EntityManager.Instance!.players)
            player.OnDamageReported += (_, _, _, _) => hunted.Add(player);
        // Looks at each step for an enemy that fires at somebody, so a shot that misses counts as
        // well.
        bench.Stepped += () =>
        {
            using var turn = Server.Enter();
            foreach (var enemy in EntityManager.Instance!.enemies)
            {
                if (enemy is { isAlive: true, warning: AttackSteps.Fires, prey: { } prey })
                    hunted.Add(prey);
            }
        };
    }

    private void Judge(List<string> left)
    {
        int faults = Server.Faults + World.Faults + second.World.Faults;
        Figure("faults", faults, "faults");
        Figure("templates", tried.Count, $"of {Cast.All.Count}");
        Figure("hunted", hunted.Count, "players");
        Figure("apart", copies.Differences.Count, "differences");
        Figure("left_behind", left.Count, "things");
        Check("faults", faults == 0, $"{Server.Faults} on the server, {World.Faults} and {second.World.Faults} on its clients");
        // Asks for two things: that each kind was sent, and that the watch has seen each by name.
        // The text lists those that were sent and never seen.
        Check("all_were_tried", tried.Count == Cast.All.Count && copies.Seen.IsSupersetOf(tried), $"never seen: {string.Join(", ", tried.Except(copies.Seen))}");
        Check("both_are_hunted", hunted.Count == 2, $"{hunted.Count} of two players were attacked");
        Check("all_see_the_same", copies.Differences.Count == 0, string.Join("; ", copies.Differences.Take(20)));
        Check("nothing_stays", left.Count == 0, string.Join(", ", left));
        sounds.Tell(Report, "unheard");
    }

    private IEnumerator<Wait> Await(string what, Func<bool> condition, float longest)
    {
        for (double end = Now + longest; !condition() && Now < end;)
            yield return Wait.Frame;
        // Asks once more after the loop, so a condition that comes true at the very end still
        // passes. A failure is noted, and the script goes on.
        Check(what, condition(), $"not within {longest} s");
    }
}
