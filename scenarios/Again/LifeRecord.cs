using System.Globalization;
using System.Reflection;

namespace Vorax.Scenarios;

/// <summary>What stands in the fields of new objects of one kind. Whoever comes back to life must not have anything else there.</summary>
internal sealed class LifeRecord
{
    /// <summary>When something happened last, and where and how often it was lent out, tells nothing of how it is.</summary>
    private static readonly string[] OfItsPast = ["birthTime", "lastFireTime", "phaseLeft", "Uses", "Slot"];

    /// <summary>Drawn anew for each life: by chance all new ones may be alike.</summary>
    private static readonly string[] ByChance = ["leads"];

    private static readonly Dictionary<Type, FieldInfo[]> Fields = [];

    private readonly Dictionary<string, HashSet<string>> values = [];

    public void Add(GameObject root)
    {
        foreach (var (place, value) in Read(root, ""))
        {
            if (!values.TryGetValue(place, out var known))
                values[place] = known = [];
            known.Add(value);
        }
    }

    /// <summary>Fields that were the same in all new ones, and are not now.</summary>
    public IEnumerable<string> Differences(GameObject root) => Read(root, "")
        .Where(one => values.TryGetValue(one.Place, out var known) && known.Count == 1 && !known.Contains(one.Value))
        .Select(one => $"{one.Place} {values[one.Place].First()} > {one.Value}");

    private static IEnumerable<(string Place, string Value)> Read(GameObject part, string above)
    {
        yield return ($"{above} active", $"{part.ActiveSelf}");
        foreach (var component in part.Components)
        {
            foreach (var field in FieldsOf(component.GetType()))
                yield return ($"{above} {component.GetType().Name}.{field.Name}", Describe(field.GetValue(component)));
        }
        foreach (var child in part.Children)
        {
            foreach (var one in Read(child, $"{above}/{child.Name}"))
                yield return one;
        }
    }

    private static string Describe(object? value) => value switch
    {
        float number => number.ToString("G4", CultureInfo.InvariantCulture),
        _ => $"{value}",
    };

    private static FieldInfo[] FieldsOf(Type type)
    {
        if (Fields.TryGetValue(type, out var known))
            return known;
        var found = new List<FieldInfo>();
        for (var level = type; level?.Assembly == typeof(GrappleEnemy).Assembly; level = level.BaseType)
            found.AddRange(level.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly));
        return Fields[type] = [.. found.Where(TellsState)];
    }

    private static bool TellsState(FieldInfo field) =>
        (field.FieldType.IsEnum || field.FieldType == typeof(bool) || field.FieldType == typeof(int) || field.FieldType == typeof(float))
        && !OfItsPast.Concat(ByChance).Any(past => field.Name.Contains(past, StringComparison.Ordinal));
}
