using System.Collections;
using System.Reflection;

namespace Vorax.Scenarios;

/// <summary>What a fight must not leave behind.</summary>
/// <param name="Objects">All objects of the world, those that wait in pools too.</param>
/// <param name="ActiveObjects">Those that live.</param>
/// <param name="Entries">Whatever is entered as being in play.</param>
/// <param name="Listeners">Routines, and who listens to parts of the program that outlive the fight.</param>
internal readonly record struct Remains(int Objects, int ActiveObjects, int Entries, int Listeners)
{
    private const BindingFlags Fields = BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public | BindingFlags.DeclaredOnly;

    public static Remains In(World world)
    {
        var (all, active) = (0, 0);
        foreach (var root in world.Roots)
            Count(root, ref all, ref active);
        return new Remains(all, active, CountEntries(), CountListeners(world));
    }

    public Remains Since(Remains before) => new(
        Objects - before.Objects, ActiveObjects - before.ActiveObjects, Entries - before.Entries, Listeners - before.Listeners);

    private static void Count(GameObject part, ref int all, ref int active)
    {
        all++;
        active += part.Active ? 1 : 0;
        foreach (var child in part.Children)
            Count(child, ref all, ref active);
    }

    private static int CountEntries() => EntityManager.Instance is not { } registry ? 0
        : registry.enemies.Count + registry.shards.Count + registry.shields.Count + registry.gunPickups.Count + registry.collectionTokens.Count;

    private static int CountListeners(World world)
    {
        var components = new List<Component>();
        world.FindAll(components, includeInactive: true);
        IEnumerable<object> lasting = [world, world.Scenes, .. SharedBy(world), .. components];
        return lasting.Sum(CountListenersOf) + CountRoutines(world);
    }

    private static int CountRoutines(World world)
    {
        object routines = typeof(World).GetProperty("Routines", Fields)!.GetValue(world)!;
        return ((ICollection)routines.GetType().GetField("running", Fields)!.GetValue(routines)!).Count;
    }

    private static IEnumerable<object> SharedBy(World world) =>
        ((Dictionary<Type, object>)typeof(World).GetField("shared", Fields)!.GetValue(world)!).Values;

    private static int CountListenersOf(object owner)
    {
        int count = 0;
        for (var type = owner.GetType(); type is not null && type != typeof(object); type = type.BaseType)
        {
            foreach (var field in type.GetFields(Fields))
            {
                count += field.GetValue(owner) switch
                {
                    Delegate listeners => listeners.GetInvocationList().Length,
                    AuthoredEvent listeners => listeners.Count,
                    _ => 0,
                };
            }
        }
        return count;
    }
}
