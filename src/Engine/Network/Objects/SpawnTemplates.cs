namespace Vorax.Engine;

/// <summary>The templates whose objects the server may spawn. Clients know them by name.</summary>
public sealed class SpawnTemplates
{
    private const uint HashStart = 2166136261;
    private const uint HashPrime = 16777619;

    private readonly Dictionary<uint, Template> byId = [];
    private readonly Dictionary<Template, Action<GameObject>> shares = [];

    /// <summary>One number for all of their names, in whatever order they were added.</summary>
    internal ulong Sum
    {
        get
        {
            ulong sum = 0;
            foreach (uint id in byId.Keys)
                sum += id;
            return sum;
        }
    }

    /// <param name="share">
    /// Adds a <see cref="NetworkIdentity"/> and what else travels to each object as it is built, in this world only. The server then
    /// spawns it by itself whenever it comes alive, and takes it back when it is switched off: as pools do.
    /// </param>
    public void Add(Template template, Action<GameObject>? share = null)
    {
        if (!byId.TryAdd(IdOf(template.Name), template) && byId[IdOf(template.Name)] != template)
            throw new ArgumentException($"There are two templates named {template.Name}.");
        if (share is not null)
            shares[template] = share;
    }

    public bool IsShared(Template template) => shares.ContainsKey(template);

    internal void Share(GameObject made)
    {
        if (!shares.TryGetValue(made.Template!, out var share))
            return;
        share(made);
        made.Get<NetworkIdentity>()!.SpawnByItself();
    }

    /// <summary>Names the template of an object to others; 0 for one that clients could not make.</summary>
    public uint IdOf(GameObject made)
    {
        uint id = made.Template is { } template ? IdOf(template.Name) : 0;
        return byId.ContainsKey(id) ? id : 0;
    }

    public Template? Find(uint id) => byId.GetValueOrDefault(id);

    private static uint IdOf(string name)
    {
        uint hash = HashStart;
        foreach (char letter in name)
            hash = (hash ^ letter) * HashPrime;
        return hash;
    }
}
