/*
 * Takes a count of a world at one moment, by walking its tree of objects and reading the entity
 * registry, so that counts from different moments can be compared.
 */
using System.Reflection;
using Vorax.Campaign;
using Vorax.Engine;

namespace Vorax.Scenarios;

/// <summary>What a fight must not leave behind: things in play, objects in the world, entries and listeners.</summary>
internal readonly record struct Remains(int ActiveObjects, int AllObjects, int Entries, int Listeners)
{
    public int Sum => ActiveObjects + AllObjects + Entries + Listeners;

    public static Remains In(World world)
    {
        var registry = EntityManager.Instance!;
        var (active, all) = (0, 0);
        foreach (var root in world.Roots)
            Count(root, ref active, ref all);
        return new Remains(active, all, registry.enemies.Count + registry.shields.Count, ListenersOf(registry));
    }

    private static void Count(GameObject part, ref int active, ref int all)
    {
        active += part.Active ? 1 : 0;
        all++;
        foreach (var child in part.Children)
            Count(child, ref active, ref all);
    }

    /// <summary>
    /// Reads the non-public instance fields, where events keep their handlers. Null ones drop out
    /// in OfType, and an event with three handlers counts as three.
    /// </summary>
    private static int ListenersOf(object publisher) => publisher.GetType()
        .GetFields(BindingFlags.Instance | BindingFlags.NonPublic)
        .Select(field => field.GetValue(publisher))
        .OfType<Delegate>()
        .Sum(static raised => raised.GetInvocationList().Length);
}
