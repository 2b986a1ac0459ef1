namespace Vorax.Engine;

/// <summary>The name of a value that shaders read, such as "_BaseColor". Keep it in a static field: making one looks it up.</summary>
public readonly struct ValueName : IEquatable<ValueName>
{
    private static readonly Dictionary<string, int> Known = [];
    private static readonly List<string> Texts = [];

    /// <summary>The same for the same text, counted from 0.</summary>
    public readonly int Index;

    public ValueName(string text)
    {
        lock (Known)
        {
            if (Known.TryGetValue(text, out Index))
                return;
            Index = Texts.Count;
            Texts.Add(text);
            Known[text] = Index;
        }
    }

    public static implicit operator ValueName(string text) => new(text);

    public bool Equals(ValueName other) => Index == other.Index;

    public override bool Equals(object? other) => other is ValueName name && Equals(name);

    public override int GetHashCode() => Index;

    public override string ToString()
    {
        lock (Known)
            return Texts[Index];
    }
}
