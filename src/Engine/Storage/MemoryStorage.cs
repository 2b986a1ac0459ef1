namespace Vorax.Engine;

/// <summary>Forgets everything with the world: for tests and for runs that must not depend on the one before.</summary>
public sealed class MemoryStorage : Storage
{
    private readonly Dictionary<string, string> files = [];

    public override void SaveInBackground(string name, object record) => Save(name, record);

    public override void Write(string name, string text) => files[name] = text;

    public override string? Read(string name) => files.GetValueOrDefault(name);

    public override void Delete(string name) => files.Remove(name);

    protected override void SetAside(string name) => files.Remove(name);
}
