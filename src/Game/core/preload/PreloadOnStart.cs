namespace Vorax;

/// <summary>Fills the pools when its scene begins, with everything that its templates bring into play.</summary>
public sealed class PreloadOnStart : Component
{
    private readonly Dictionary<Template, int> prefabs = [];

    public void Add(Template prefab, int quantity) => PrefabPreloadUtility.AddToMap(prefabs, prefab, quantity);

    protected override void OnStart()
    {
        foreach (var (prefab, quantity) in prefabs)
            SimplePool.Preload(prefab, quantity);
    }
}
