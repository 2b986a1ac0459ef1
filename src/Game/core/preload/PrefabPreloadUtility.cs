using Vorax.Engine;

namespace Vorax;

/// <summary>Works out how many objects of each template a fight needs at once.</summary>
public static class PrefabPreloadUtility
{
    /// <summary>Adds a template together with everything that it brings into play.</summary>
    public static void AddToMap(Dictionary<Template, int> map, Template? template, int quantity)
    {
        if (template is null)
            return;
        Add(map, template, quantity);
        var parts = new List<IPreloadablePrefab>();
        template.Specimen.GetAllInChildren(parts, includeInactive: true);
        foreach (var part in parts)
        {
            foreach (var (dependent, count) in part.GetAllDependentPrefabsToPreload())
                Add(map, dependent, count * quantity);
        }
    }

    public static void AddToMap(Dictionary<Template, int> map, Dictionary<Template, int> map2)
    {
        foreach (var (template, count) in map2)
            Add(map, template, count);
    }

    private static void Add(Dictionary<Template, int> map, Template template, int count) =>
        map[template] = map.GetValueOrDefault(template) + count;
}
