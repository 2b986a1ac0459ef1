namespace Vorax;

/// <summary>Counts how many objects of each template something brings into play, so that the pools can hold them before.</summary>
public static class PrefabPreloadUtility
{
    /// <summary>Adds a template together with everything that it brings into play.</summary>
    public static void AddToMap(Dictionary<Template, int> map, Template? template, int quantity)
    {
        if (template is null)
            return;
        Add(map, template, quantity);
        foreach (var part in PartsOf(template))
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

    public static void MaxToMap(Dictionary<Template, int> map, Dictionary<Template, int> map2)
    {
        foreach (var (template, count) in map2)
            map[template] = Math.Max(map.GetValueOrDefault(template), count);
    }

    private static void Add(Dictionary<Template, int> map, Template template, int count) =>
        map[template] = map.GetValueOrDefault(template) + count;

    public static List<IPreloadablePrefab> PartsOf(Template template)
    {
        var parts = new List<IPreloadablePrefab>();
        template.Specimen.GetAllInChildren(parts, includeInactive: true);
        return parts;
    }
}
