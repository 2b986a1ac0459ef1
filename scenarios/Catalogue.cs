namespace Vorax.Scenarios;

/// <summary>All scenarios of this program.</summary>
public static class Catalogue
{
    public static readonly IReadOnlyList<Scenario> All =
        [.. typeof(Catalogue).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Scenario)) && !type.IsAbstract)
            .Select(Make)
            .OrderBy(scenario => scenario.Name, StringComparer.Ordinal)];

    /// <summary>Makes a new one each time: every run starts from nothing.</summary>
    public static Func<Scenario> Find(string name)
    {
        var type = All.FirstOrDefault(scenario => scenario.Name == name)?.GetType()
            ?? throw new StartFailure($"There is no scenario named {name}; \"list\" shows them all.");
        return () => Make(type);
    }

    private static Scenario Make(Type type) => (Scenario)Activator.CreateInstance(type)!;
}
