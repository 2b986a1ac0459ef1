/*
 * Follows each object out of the pools of one world, from the frame in which it appears until it
 * is put away, and collects what goes wrong on the way. Each Draw runs Look, which first closes
 * the lives that are over, then walks the active tree and lets each Life judge its own movement,
 * and last hands out the sounds posted since the last such pass. Faults and Lives grow over the
 * whole watch and are read at the end by whoever judges.
 */
using System.Runtime.CompilerServices;

namespace Vorax.Scenarios;

/// <summary>Looks in each frame at all that the pools of a world have handed out, and listens to it.</summary>
internal sealed class LifeWatch
{
    private readonly World world;
    /// <summary>
    /// Roots that were active when the watch began, skipped with all their children. The scene must
    /// therefore stand before a watch is made.
    /// </summary>
    private readonly HashSet<GameObject> ofPlace;
    /// <summary>
    /// Everything seen so far, never cleared: Add returns false when an object comes again, and so
    /// tells a first life from a later one.
    /// </summary>
    private readonly HashSet<GameObject> known = [];
    private readonly Dictionary<GameObject, Life> living = [];
    private readonly List<Life> newest = [];
    private readonly List<(string Name, GameObject? On)> posted = [];

    public LifeWatch(World world)
    {
        this.world = world;
        ofPlace = [.. world.Roots.Where(static root => root.Active)];
        world.Draw += Look;
        world.Sound.Posted += (name, on) => posted.Add((name, on));
    }

    /// <summary>What has been seen and should not be, in three sorts; how often, and when and where first.</summary>
    public SortedDictionary<(string Sort, string What), (int Times, double First, Vector3 Where)> Faults { get; } = [];

    public List<Life> Lives { get; } = [];

    /// <summary>What goes in this frame does so because the scenario wants it.</summary>
    public void Excuse()
    {
        // Must come before the despawn, as the next Look reads IsBright of whatever has ended.
        // Lives that go on are measured afresh.
        foreach (var life in living.Values)
            life.Excuse();
    }

    private void Look()
    {
        // Life.Look divides by the time passed. Sounds posted meanwhile wait in the list.
        if (world.Clock.DeltaTime <= 0)
            return;
        // Ended lives go first, so that an object lent anew since the last frame gets a new Life
        // below. Dictionary allows Remove inside foreach.
        foreach (var (thing, life) in living)
        {
            if (!life.IsOver)
                continue;
            living.Remove(thing);
            if (life.IsBright)
                Note("effects", life, "is put away while it is bright");
        }
        newest.Clear();
        var prey = EntityManager.Instance?.player.OrNone()?.Position ?? default;
        for (int i = 0; i < world.Roots.Count; i++)
        {
            if (!ofPlace.Contains(world.Roots[i]))
                Visit(world.Roots[i], prey);
        }
        // After the walk, so that whoever came in this frame already has a Life to hear with.
        Listen();
    }

    private void Visit(GameObject thing, Vector3 prey)
    {
        if (!thing.Active)
            return;
        if (thing.Template is not null && SimplePool.IsPooled(thing))
        {
            if (!living.TryGetValue(thing, out var life))
                life = Welcome(thing);
            if (life.Look(world.Clock.DeltaTime, prey) is { } fault)
                Note("flight", life, fault);
        }
        for (int i = 0; i < thing.Children.Count; i++)
            Visit(thing.Children[i], prey);
    }

    private Life Welcome(GameObject thing)
    {
        var life = living[thing] = new Life(thing, known.Add(thing));
        // Asked before the newcomer joins the list, or it would find itself.
        if (life.IsEffect && newest.Exists(other => other.Name == life.Name && Vector3.Distance(other.Position, life.Position) < 0.01f))
            Note("effects", life, "begins twice at once");
        Lives.Add(life);
        newest.Add(life);
        return life;
    }

    private void Listen()
    {
        foreach (var (name, on) in posted)
        {
            if (name != "")
                MakerOf(on)?.Hear(name);
        }
        posted.Clear();
        var loops = PlayingIn(world.Sound).Where(static one => one is { Event.Loops: true, IsStopping: false });
        foreach (var same in loops.GroupBy(static one => (one.On, one.Event)).Where(static same => same.Count() > 1))
        {
            if (MakerOf(same.Key.On) is { } maker)
                Note("sounds", maker, $"plays {same.Key.Event} {same.Count()} times at once");
        }
    }

    /// <summary>
    /// A sound on a hand or a muzzle belongs to the nearest living thing above it.
    /// </summary>
    private Life? MakerOf(GameObject? on)
    {
        for (; on is not null; on = on.Parent)
        {
            if (living.TryGetValue(on, out var life))
                return life;
        }
        return null;
    }

    private void Note(string sort, Life who, string what)
    {
        var key = (sort, $"{who.Name} {what}");
        // Starts at zero and keeps time and place of the first; three sightings leave Times at 3.
        Faults.TryAdd(key, (0, world.Clock.Time, who.Position));
        Faults[key] = Faults[key] with { Times = Faults[key].Times + 1 };
    }

    /// <summary>
    /// Bound by name at run time: if the field is renamed, this still compiles and the call throws.
    /// </summary>
    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "playing")]
    private static extern ref List<Playing> PlayingIn(SoundEngine engine);
}
