namespace Vorax.Engine;

/// <summary>A value that every drawn object has for itself. A matrix is four rows.</summary>
public readonly record struct ShaderValue(ValueName Name, Vector4 Default, bool IsMatrix = false)
{
    /// <summary>Whoever has 0 or less of it shows nothing at all, and is not drawn.</summary>
    public bool IsVital { get; init; }

    public int Rows => IsMatrix ? 4 : 1;

    public static ShaderValue Matrix(ValueName name) => new(name, default, IsMatrix: true);

    public static implicit operator ShaderValue((string Name, Vector4 Default) pair) => new(pair.Name, pair.Default);

    public static implicit operator ShaderValue((string Name, float Default) pair) =>
        new(pair.Name, new Vector4(pair.Default, 0, 0, 0));
}
