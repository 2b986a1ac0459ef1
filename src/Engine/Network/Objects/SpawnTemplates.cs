namespace Vorax.Engine;

/// <summary>The templates whose objects the server may spawn. Clients know them by name.</summary>
public sealed class SpawnTemplates
{
    private const uint HashStart = 2166136261;
    private const uint HashPrime = 16777619;

    private readonly Dictionary<uint, Template> byId = [];

    public void Add(Template template)
    {
        if (byId.TryAdd(IdOf(template.Name), template) || byId[IdOf(template.Name)] == template)
            return;
        throw new ArgumentException($"There are two templates named {template.Name}.");
    }

    internal uint IdOf(GameObject made)
    {
        uint id = made.Template is { } template ? IdOf(template.Name) : 0;
        return byId.ContainsKey(id) ? id : throw new InvalidOperationException($"Clients do not know the template of {made.Name}.");
    }

    internal Template? Find(uint id) => byId.GetValueOrDefault(id);

    private static uint IdOf(string name)
    {
        uint hash = HashStart;
        foreach (char letter in name)
            hash = (hash ^ letter) * HashPrime;
        return hash;
    }
}
