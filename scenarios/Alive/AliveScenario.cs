using System.Reflection;
using Vorax.Content;
using Vorax.Content.Match;
using Vorax.Content.Online;
using Vorax.Content.Player;

namespace Vorax.Scenarios;

/// <summary>
/// Whatever the pools hand out lives twice, at home and online on the screen of a guest: most faults that reading does not find are
/// seen as soon as something flies, sounds, burns out and comes again.
/// </summary>
public sealed class AliveScenario : Scenario
{
    private const float RoundTrip = 0.05f;
    private const float SecondsToLive = 8;
    private const float ShortSecondsToLive = 4;

    /// <summary>Kinds that live at the same time; of each there are two.</summary>
    private const int KindsAtOnce = 8;

    /// <summary>Seconds. Some burn before they fall, and the health that they leave waits for half a minute.</summary>
    private const int LongestDeath = 35;

    /// <summary>What looks like a fault and is none: whom it concerns, what he does, and why.</summary>
    private static readonly (string Who, string What, string Why)[] Meant =
    [
        ("Disco disk", "stops dead", "it bounces off whomever it meets"),
        ("Player grenade", "stops dead", "it bounces off the ground"),
        ("Shield Burst", "twice", "a missile that has reached its friend bursts twice as bright as one that was shot down"),
        ("No more beams", "", "an order to others: it ends in the frame in which it comes"),
        ("Lightning from the hand", "shows no Bolt", "it forks anew all the time"),
        ("pointer", "shows no", "it is there only for whoever is out of sight"),
        ("", "shows no Shard", "splinters are of several forms"),
        ("Fireworks shell", "velocity", "whoever launches it says how fast it climbs"),
        ("Screen fade", "after", "it is made when it is needed first, and stays"),
        ("Flash", "is put away", "who dies as he shoots takes it along, in a brighter blast"),
    ];

    public override string Name => "alive";

    public override string About => "everything out of a pool twice: does it fly, sound and burn out as it should, and the second time as the first?";

    public override float Seconds => 100_000;

    /// <summary>Flight that is even at one rate may stutter at another.</summary>
    public override IReadOnlyList<float> OtherFrameRates => IsShort ? [] : [30, 144];

    public override void Build()
    {
        SwarmArena.Build(World, hasMatch: false);
        PlayerRig.Template.Create(new Vector3(0, 50, 0)).Get<GrapplePlayer>()!.state = GrapplePlayer.PlayerState.Play;
    }

    public override IEnumerator<Wait> Script()
    {
        FlyAbout();
        yield return Wait.Run(Try(new Place("home", World, World, Wait.Seconds), FindAll()));
        using var bench = new Bench(World.Random.Range(0, int.MaxValue));
        bench.Open();
        var guest = bench.Add(RoundTrip, loss: 0, 1 / World.Clock.DeltaTime);
        bench.Join(guest);
        Check("guest_plays", bench.AwaitAll(), "he did not get in");
        EmptyPlace.Of(bench.Server.World);
        using (guest.World.Enter())
            FlyAbout();
        yield return Wait.Run(Try(new Place("online", guest.World, bench.Server.World, Pass), Cast.All));

        Wait Pass(float seconds)
        {
            // Whoever does nothing for long is sent away.
            guest.Keys.Turn(1, 0);
            bench.Run(seconds);
            return Wait.Frame;
        }
    }

    private static void FlyAbout() =>
        EntityManager.Instance!.player!.Object.Add<StuntPilot>().Offset = Ground.home!.box.Center - new Vector3(0, 52, 0);

    private static IReadOnlyList<Template> FindAll() =>
    [
        .. typeof(GameContent).Assembly.GetTypes().Where(static type => !type.ContainsGenericParameters)
            .SelectMany(static type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
            .Where(static field => field.FieldType == typeof(Template) || field.FieldType.IsAssignableTo(typeof(IEnumerable<Template>)))
            .SelectMany(static field => field.GetValue(null) is Template one ? [one] : (IEnumerable<Template>)field.GetValue(null)!)
            .Distinct().Where(static kind => IsLent(kind.Specimen)),
    ];

    // Players, commands to a place and pages of the codex are no things that live.
    private static bool IsLent(GameObject specimen) => (specimen.Get<IPoolable>() is not null || specimen.Get<DespawnAfterDelay>() is not null)
        && specimen.Get<PlayerBody>() is null && specimen.Get<UnlockExperience>() is null;

    private IEnumerator<Wait> Try(Place place, IReadOnlyList<Template> all)
    {
        yield return place.Pass(2);
        var watch = new LifeWatch(place.Seen);
        var left = new List<string>();
        var kinds = all.Where(kind => Only is null || kind.Name.Contains(Only, StringComparison.OrdinalIgnoreCase)).ToList();
        // Whoever falls as a boss sends everybody else away.
        foreach (var batch in kinds.Except(Cast.Bosses).Chunk(KindsAtOnce).Concat(kinds.Intersect(Cast.Bosses).Chunk(1)))
        {
            var leftovers = new Leftovers(place.Seen);
            for (int life = 0; life < 2; life++)
                yield return Wait.Run(Live(place, batch, watch));
            for (int second = 0; second < LongestDeath && leftovers.Find().Count > 0; second++)
                yield return place.Pass(1);
            left.AddRange(leftovers.Find().Select(what => $"{what} after {string.Join(", ", batch.AsEnumerable())}"));
        }
        Judge(place.Name, watch, kinds, left);
    }

    /// <summary>Two of each come. One dies and one leaves.</summary>
    private IEnumerator<Wait> Live(Place place, Template[] kinds, LifeWatch watch)
    {
        var sent = new List<GameObject>();
        using (place.Ruled.Enter())
        {
            // Some live on crystals.
            foreach (var kind in (Template[])[.. kinds, .. kinds.Except(Cast.Bosses), Pickups.Crystal, Pickups.Crystal, Pickups.Crystal])
                sent.Add(Ground.home!.Spawn(kind, Ground.home.GetSpawnPosition(SpawnWaveData.Position.Random), Quaternion.Identity)!);
        }
        yield return place.Pass(IsShort ? ShortSecondsToLive : SecondsToLive);
        using (place.Ruled.Enter())
        {
            foreach (var leaver in sent.Skip(kinds.Length))
                leaver.Get<GrappleEnemy>()?.Despawn(silent: false);
        }
        // Nobody shall be struck on his way out by the blasts of others.
        yield return place.Pass(1);
        for (int second = 0; second < LongestDeath && KillAll(place.Ruled); second++)
            yield return place.Pass(1);
        using (place.Ruled.Enter())
        {
            // Corpses, and what only its host puts away.
            watch.Excuse();
            EntityManager.Instance!.DespawnAllEnemies(silent: true);
            foreach (var rest in sent.Where(static one => one.Active))
                SimplePool.Despawn(rest);
        }
        yield return place.Pass(1);
    }

    /// <returns>Whether somebody has still to go. Those whom others may raise lie there and wait.</returns>
    private static bool KillAll(World world)
    {
        using var turn = world.Enter();
        var living = EntityManager.Instance!.enemies.Where(static enemy => !enemy.leavesWithCarrier && !(enemy is IRevivable && enemy.killed)).ToList();
        foreach (var enemy in living.Where(static enemy => enemy.isAlive))
            enemy.Kill(null, DamageTypes.System);
        return living.Count > 0;
    }

    private void Judge(string place, LifeWatch watch, List<Template> kinds, List<string> left)
    {
        var twice = watch.Lives.GroupBy(static life => life.Name).Where(static kind => kind.Count() > 1).Select(static kind => kind.Key).ToList();
        Figure($"{place}_kinds", twice.Count, "have lived twice");
        Tell("all_live", [.. kinds.Select(static kind => kind.Name).Except(twice)]);
        foreach (string sort in (string[])["flight", "sounds", "effects"])
        {
            Tell(sort, [.. watch.Faults.Where(fault => fault.Key.Sort == sort).Select(static fault =>
                $"{fault.Key.What}, {fault.Value.Times} times, first after {fault.Value.First:0.00} s at {fault.Value.Where:0}")]);
        }
        Tell("second_life", [.. watch.Lives.GroupBy(static life => (life.Name, life.IsCarried)).SelectMany(Compare).Distinct()]);
        Tell("nothing_stays", left);

        void Tell(string what, List<string> found)
        {
            found.RemoveAll(static one => Array.Exists(Meant, meant => one.Contains(meant.Who, StringComparison.OrdinalIgnoreCase) && one.Contains(meant.What, StringComparison.Ordinal)));
            Check($"{place}_{what}", found.Count == 0, string.Join("; ", found));
        }
    }

    private static IEnumerable<string> Compare(IEnumerable<Life> kind)
    {
        var first = kind.Where(static life => life.IsFirst).ToList();
        return first.Count == 0 ? [] : kind.Except(first).SelectMany(life => life.Compare(first));
    }

    /// <param name="Name">For figures and checks.</param>
    /// <param name="Seen">The world at which somebody looks.</param>
    /// <param name="Ruled">The one that decides what becomes of all.</param>
    /// <param name="Pass">Lets so many seconds pass.</param>
    private sealed record Place(string Name, World Seen, World Ruled, Func<float, Wait> Pass);
}
