/*
 * Compares the Synced fields of each object that has NetworkedPlayerData across the worlds, of
 * which the first must be the server's, since it says which objects there are. Look has to be
 * called again and again with a rising time: it remembers what the worlds showed and since when.
 * What stays unequal and unchanged for longer than Patience ends up in Differences, and stays
 * there.
 */
using System.Reflection;

namespace Vorax.Scenarios;

/// <summary>Finds values of players' records that stay different between a server and its clients after their last change.</summary>
internal sealed class RecordWatch(IReadOnlyList<World> worlds)
{
    /// <summary>Seconds that a change may take.</summary>
    private const double Patience = 1;

    /// <summary>
    /// Shared by all watches, so that reflection searches each type only once.
    /// </summary>
    private static readonly Dictionary<Type, FieldInfo[]> Fields = [];

    private readonly Dictionary<(uint Id, int Part, string Name), State> known = [];
    private readonly HashSet<string> differences = [];

    public IReadOnlyCollection<string> Differences => differences;

    /// <summary>Values that were once other than at the start.</summary>
    public HashSet<string> Filled { get; } = [];

    public void Look(double now)
    {
        foreach (var identity in worlds[0].Network!.Objects)
        {
            if (identity.Get<NetworkedPlayerData>() is null)
                continue;
            foreach (var part in identity.Parts)
            {
                foreach (var field in FieldsOf(part.GetType()))
                    Look(identity.NetId, part, field, now);
            }
        }
    }

    private void Look(uint id, NetworkComponent part, FieldInfo field, double now)
    {
        object?[] shown = [.. worlds.Select(world => Read(world, id, part.Index, field))];
        string name = $"{part.GetType().Name}.{field.Name}";
        // Only the server's value counts. A string is compared with "Player", anything else with a
        // new instance of its type: a number counts once it is not 0. Null does not count.
        if (shown[0] is { } value && !value.Equals(value is string ? "Player" : Activator.CreateInstance(value.GetType())))
            Filled.Add(name);
        var key = (id, part.Index, field.Name);
        // A change in any world starts the wait anew: if a client moves from 3 to 4 at 10.8 while
        // the server shows 5, the difference is noted only after 11.8.
        if (!known.TryGetValue(key, out var before) || !before.Shown.SequenceEqual(shown))
            known[key] = new State(shown, now);
        else if (now - before.Since > Patience && shown.Distinct().Count() > 1)
            differences.Add($"{name} is {string.Join(", ", shown.Distinct().Take(3))}");
    }

    private static object? Read(World world, uint id, int part, FieldInfo field)
    {
        // Stands in the list like a value, so an object that a client lacks becomes a difference
        // too.
        if (world.Network?.Find(id) is not { } copy)
            return "missing";
        object synced = field.GetValue(copy.Parts[part])!;
        return synced.GetType().GetProperty("Value")!.GetValue(synced);
    }

    private static FieldInfo[] FieldsOf(Type type)
    {
        if (!Fields.TryGetValue(type, out var found))
        {
            const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
            // GetFields leaves out private fields of base classes, so a Synced field that is
            // private there is not compared.
            Fields[type] = found = [.. type.GetFields(Own).Where(static field => field.FieldType.IsGenericType && field.FieldType.GetGenericTypeDefinition() == typeof(Synced<>))];
        }
        return found;
    }

    private sealed record State(object?[] Shown, double Since);
}
