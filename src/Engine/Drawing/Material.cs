namespace Vorax.Engine;

/// <summary>A shader and the values it is given. Renderers share materials; a change shows on all of them.</summary>
public sealed class Material
{
    private int? queue;

    public Material(Shader shader, string? name = null)
    {
        Shader = shader;
        Name = name ?? shader.Name;
    }

    /// <summary>A copy that goes its own way.</summary>
    public Material(Material other) : this(other.Shader, other.Name)
    {
        queue = other.queue;
        Values.CopyFrom(other.Values);
    }

    public string Name { get; set; }

    /// <summary>Another one shows on all renderers of the material at once.</summary>
    public Shader Shader
    {
        get;
        set
        {
            field = value;
            Values.Touch();
        }
    }

    public ValueBlock Values { get; } = new();

    /// <summary>One of <see cref="DrawOrder"/> or a number between.</summary>
    public int Queue
    {
        get => queue ?? Shader.Queue;
        set => queue = value;
    }

    public Color Color
    {
        get => Values.Color(Shaders.BaseColor);
        set => Values.Set(Shaders.BaseColor, value);
    }

    /// <summary>Sets a value in passing: <c>new Material(shader).With("_Width", 2)</c>.</summary>
    public Material With(ValueName name, float value)
    {
        Values.Set(name, value);
        return this;
    }

    public Material With(ValueName name, Vector4 value)
    {
        Values.Set(name, value);
        return this;
    }

    public Material With(ValueName name, Texture? texture)
    {
        Values.Set(name, texture);
        return this;
    }

    public override string ToString() => Name;
}
