namespace Vorax.Engine;

/// <summary>A function that builds an object with its children, components and authored events, and a name for it.</summary>
public sealed class Template(string name, Action<GameObject> build)
{
    public string Name { get; } = name;

    /// <summary>One object of this kind that never lives: ask it what you would ask the template.</summary>
    public GameObject Specimen
    {
        get
        {
            var specimens = World.Current.Shared<Specimens>().ByTemplate;
            if (!specimens.TryGetValue(this, out var specimen))
                specimens[this] = specimen = Build();
            return specimen;
        }
    }

    /// <summary>Builds an object and brings it to life, unless <paramref name="active"/> is false.</summary>
    public GameObject Create(Vector3 position = default, Quaternion? rotation = null, GameObject? parent = null, bool active = true)
    {
        var made = Build();
        made.SetActive(active);
        made.SetPose(position, rotation ?? Quaternion.Identity);
        if (parent is null)
            return made.Enter();
        made.SetParent(parent);
        return made;
    }

    /// <summary>Builds an object that is inert until it enters the world.</summary>
    public GameObject Build()
    {
        var made = new GameObject(Name) { Template = this };
        build(made);
        World.Current.Network?.Templates.Share(made);
        return made;
    }

    public override string ToString() => Name;

    private sealed class Specimens
    {
        public readonly Dictionary<Template, GameObject> ByTemplate = [];
    }
}
