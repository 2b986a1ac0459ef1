namespace Vorax.Tests;

/// <summary>A world that runs one physics step a frame, and short ways to fill it.</summary>
internal static class PhysicsWorld
{
    public const float Step = 1 / 80f;

    public static void Run(this World world, float seconds)
    {
        for (int i = 0; i < seconds / Step - 0.001f; i++)
            world.Frame(Step);
    }

    /// <summary>An object with one collider and, unless it stands still, a body.</summary>
    public static T Place<T>(this World world, string name, Vector3 position, Action<T>? shape = null, Action<Body>? body = null)
        where T : Collider, new()
    {
        var thing = new GameObject(name) { Position = position };
        var collider = thing.Add<T>();
        shape?.Invoke(collider);
        if (body is not null)
            body(thing.Add<Body>());
        thing.Add<Witness>();
        thing.Enter();
        return collider;
    }

    public static BoxCollider Floor(this World world) => world.Place<BoxCollider>("floor", new Vector3(0, -1, 0), b => b.Size = new Vector3(200, 2, 200));

    public static string Heard(this Collider collider) => string.Join(' ', collider.Get<Witness>()!.Heard);
}

/// <summary>Writes down what physics tells its object.</summary>
internal sealed class Witness : Component
{
    public readonly List<string> Heard = [];
    public readonly List<Contact> Contacts = [];
    public Action<Collider>? React;

    protected override void OnTriggerEnter(Collider mine, Collider other) => Note("in", other);

    protected override void OnTriggerExit(Collider mine, Collider other) => Note("out", other);

    protected override void OnContactEnter(in Contact contact)
    {
        Contacts.Add(contact);
        Note("hit", contact.Other);
    }

    protected override void OnContactExit(Collider mine, Collider other) => Note("left", other);

    private void Note(string what, Collider other)
    {
        Heard.Add($"{what}:{other.Object.Name}");
        React?.Invoke(other);
    }
}
