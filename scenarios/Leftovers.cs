/*
 * Counts objects, registered things and listeners, so that a caller can compare the numbers of two
 * moments and see what was not let go. CountObjects walks the tree of objects, and CountRegistered
 * adds up lists of EntityManager. CountListeners reads fields by reflection, private ones too,
 * from the world, its scenes, its shared services and its components, and adds the running
 * routines.
 */
using System.Collections;
using System.Reflection;
using Vorax.Campaign;
using Vorax.Engine;

namespace Vorax.Scenarios;

/// <summary>
/// Counts what lives between two matches: objects, routines, and who listens to those parts of the program that outlive a
/// scene.
/// </summary>
public static class Leftovers
{
    /// <summary>
    /// DeclaredOnly goes with the walk through base types in CountIn: without it, inherited fields
    /// that are not private would be counted again at each level.
    /// </summary>
    private const BindingFlags Fields = BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public | BindingFlags.DeclaredOnly;

    public static int CountObjects(World world)
    {
        int count = 0;
        foreach (var root in world.Roots)
            count += Below(root);
        return count;

        // Counts the object itself and all below it: a root with two childless children gives 3.
        static int Below(GameObject from) => 1 + from.Children.Sum(Below);
    }

    /// <summary>What should have left the arena when a match is over.</summary>
    public static int CountRegistered(EntityManager registry) => registry.enemies.Count + registry.shards.Count
        + registry.shields.Count + registry.gunPickups.Count + registry.collectionTokens.Count;

    public static int CountListeners(World world)
    {
        var components = new List<Component>();
        // Inactive components are included, since their fields hold on to listeners just the same.
        world.FindAll(components, includeInactive: true);
        IEnumerable<object> lasting = [world, world.Scenes, .. SharedBy(world), .. components];
        return lasting.Sum(CountIn) + CountRoutines(world);
    }

    private static int CountRoutines(World world)
    {
        // Finds members by name, here and in SharedBy. Renaming Routines, running or shared still
        // compiles but throws when this runs.
        object routines = typeof(World).GetProperty("Routines", Fields)!.GetValue(world)!;
        return ((ICollection)routines.GetType().GetField("running", Fields)!.GetValue(routines)!).Count;
    }

    private static IEnumerable<object> SharedBy(World world) =>
        ((Dictionary<Type, object>)typeof(World).GetField("shared", Fields)!.GetValue(world)!).Values;

    private static int CountIn(object owner)
    {
        int count = 0;
        // Climbs to the base types because reflection does not return a base's private fields for
        // the derived type.
        for (var type = owner.GetType(); type is not null && type != typeof(object); type = type.BaseType)
        {
            foreach (var field in type.GetFields(Fields))
            {
                // An event with three listeners adds 3; a null field or one of another type adds
                // 0. Objects held in fields are not searched in turn.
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
