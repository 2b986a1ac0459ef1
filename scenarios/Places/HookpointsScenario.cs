using Vorax.Content;
using Vorax.Content.Arenas;

namespace Vorax.Scenarios;

/// <summary>A player made of code tries to hook every hook point of every arena.</summary>
public sealed class HookpointsScenario : Scenario
{
    private const float LongestFlight = 420;

    /// <summary>Seconds after which it leaves a point for later.</summary>
    private const float Patience = 12;

    /// <summary>Metres that must be left under the first rope, for who hooks without aiming.</summary>
    private const float RoomUnderFirst = 30;
    private const float FirstSwing = 5;

    // Whoever lands somewhere must find a lantern that he can see from there.
    private const float StandsEvery = 8;
    private const float SteepestStand = 0.7f;
    private const float EyeHeight = 1.4f;

    /// <summary>Ledges at the far side of the last houses. More of them, and somebody lands on one.</summary>
    private const int MostDeadEnds = 4;

    private readonly List<HookPoint> left = [];
    private GrapplePlayer player = null!;
    private int falls;

    public override string Name => "hookpoints";

    public override string About => "a bot hooks every hook point of every arena";

    /// <summary>The name under which the levels' first swings are tried by themselves.</summary>
    private const string Levels = "levels";

    public override float Seconds => (LongestFlight + 10) * ArenaCatalogue.WithHub.Count + 1000;

    public override void Build() => FreeArena.Load(World, ArenaCatalogue.WithHub[0]);

    public override IEnumerator<Wait> Script()
    {
        foreach (var arena in ArenaCatalogue.WithHub.Where(arena => Only is null || arena.Name == Only))
        {
            FreeArena.Load(World, arena);
            yield return Wait.Seconds(0.5f);
            FindDeadEnds(arena);
            yield return Wait.Run(Leap(arena));
            yield return Wait.Run(FlyThrough(arena));
        }
        if (Only is null or Levels)
            yield return Wait.Run(LeapInLevels());
    }

    // Each level begins elsewhere, and before him who does not aim hangs another lantern.
    private IEnumerator<Wait> LeapInLevels()
    {
        World.Scenes.Load(GameContent.FirstScene);
        var guest = new MatchGuest(World, Player);
        yield return Wait.Run(guest.WaitForMenu());
        float least = float.MaxValue;
        string where = "";
        foreach (var level in LevelManager.Instance.adventureLevels.levelList)
        {
            yield return Wait.Run(guest.Enter(level));
            yield return Wait.Run(guest.CloseBoard());
            // Whoever is flung out of a runway looks where he wants.
            if (World.FindAny<StartRunway>() is not null)
                continue;
            float floor = World.FindAny<FallingThreshold>()!.Position.Y;
            float lowest = float.MaxValue;
            Player.ReleaseAll();
            yield return Wait.Frame;
            Player.Hold(PlayerAction.HookLeft);
            for (double end = World.Clock.Time + FirstSwing; World.Clock.Time < end;)
            {
                guest.Rig.invulnerable = true;
                lowest = Math.Min(lowest, guest.Rig.Position.Y - floor);
                yield return Wait.Frame;
            }
            Player.ReleaseAll();
            Log.Info($"{level.levelName}: the first swing leads down to {lowest:0} m over the ground, hooked: {guest.Rig.isStarted}");
            if (!guest.Rig.isStarted)
                lowest = 0;
            if (lowest < least)
                (least, where) = (lowest, level.levelName);
        }
        Figure("lowest_first_swing", least, $"m over the ground, in {where}");
        Check("lowest_first_swing", least > RoomUnderFirst, $"{least:0} m in {where}");
    }

    private void FindDeadEnds(Arena arena)
    {
        int ends = 0;
        string first = "";
        for (float x = arena.Walls.Min.X; x < arena.Walls.Max.X; x += StandsEvery)
        {
            for (float z = arena.Walls.Min.Z; z < arena.Walls.Max.Z; z += StandsEvery)
            {
                var above = new Vector3(x, arena.Walls.Max.Y - 1, z);
                if (!World.Physics.Raycast(above, -Vector3.UnitY, out var stand, mask: LevelSettings.environmentLayerMask)
                    || stand.Point.Y < arena.FallHeight || stand.Normal.Y < SteepestStand || LeadsOn(stand.Point + Vector3.UnitY * EyeHeight))
                    continue;
                if (ends++ == 0)
                    first = $"{stand.Point:0} on {stand.Collider.Object.Name}";
            }
        }
        Figure($"{NameOf(arena)}_dead_ends", ends, "places to stand without a lantern in sight");
        Check($"{NameOf(arena)}_dead_ends", ends <= MostDeadEnds, $"{ends}, as {first}");
    }

    private bool LeadsOn(Vector3 eye)
    {
        foreach (var point in EntityManager.Instance!.hookPoints)
        {
            if (Vector3.Distance(point.Position, eye) < GrappleGunData.Reach && !World.Physics.Linecast(eye, point.Position, out _, Layers.Mask(Layers.Environment)))
                return true;
        }
        return false;
    }

    // As people begin who have not understood anything yet: they press a button and look where they are told.
    private IEnumerator<Wait> Leap(Arena arena)
    {
        player = EntityManager.Instance!.player!;
        float lowest = float.MaxValue;
        Player.Hold(PlayerAction.HookLeft);
        for (double end = World.Clock.Time + FirstSwing; World.Clock.Time < end;)
        {
            lowest = Math.Min(lowest, player.Position.Y);
            yield return Wait.Frame;
        }
        Check($"{NameOf(arena)}_first_swing", lowest > arena.FallHeight + RoomUnderFirst, $"it led down to {lowest:0} m");
        yield return Wait.Run(StartAgain(arena));
    }

    private IEnumerator<Wait> FlyThrough(Arena arena)
    {
        player = EntityManager.Instance!.player!;
        left.AddRange(EntityManager.Instance.hookPoints);
        int count = left.Count;
        falls = 0;
        float way = 0;
        double start = World.Clock.Time;
        double since = start;
        var bot = new SwingBot(player, Player) { WantedSpeed = 50 };
        while (left.Count > 0 && World.Clock.Time < start + LongestFlight)
        {
            if (left.RemoveAll(static point => point.isHooked) > 0 || bot.Wanted is null || World.Clock.Time > since + Patience)
            {
                bot.Wanted = Next(bot.Wanted);
                since = World.Clock.Time;
            }
            bot.Goal = bot.Wanted?.Position ?? Vector3.Zero;
            bot.Play();
            way += player.speed * World.Clock.DeltaTime;
            yield return Wait.Frame;
            if (player.Position.Y < arena.FallHeight)
            {
                falls++;
                bot.LetGo();
                yield return Wait.Run(StartAgain(arena));
            }
        }
        bot.LetGo();
        Player.ReleaseAll();
        string name = NameOf(arena);
        double time = World.Clock.Time - start;
        Figure($"{name}_hook_points", count, "points");
        Figure($"{name}_time", time, "s");
        Figure($"{name}_speed", way / time, "m/s");
        Figure($"{name}_falls", falls, "falls");
        Check($"{name}_all_hooked", left.Count == 0, $"{left.Count} left, last at {player.Position}: {string.Join(", ", left.Select(static point => point.Position))}");
        left.Clear();
    }

    private static string NameOf(Arena arena) => arena.Name.Replace(' ', '_').ToLowerInvariant();

    /// <summary>The nearest that is left, but not the one that was just tried in vain.</summary>
    private HookPoint? Next(HookPoint? tried)
    {
        HookPoint? best = null;
        float least = float.MaxValue;
        foreach (var point in left)
        {
            float distance = Vector3.Distance(point.Position, player.Position + player.rigidbody!.Velocity);
            if (distance >= least || (point == tried && left.Count > 1))
                continue;
            least = distance;
            best = point;
        }
        return best;
    }

    private IEnumerator<Wait> StartAgain(Arena arena)
    {
        Player.ReleaseAll();
        yield return Wait.Frame;
        player.Reset();
        player.StopPlayerImmediate(unhookGrapples: true);
        player.Position = arena.Start;
        yield return Wait.Seconds(0.1f);
    }
}
