namespace Vorax.Engine;

/// <summary>
/// How a surface looks, as code for the graphics card in two optional pieces. Every object drawn has its own copy of
/// the listed values, so thousands with different values still share one call.
/// </summary>
public sealed class Shader(string name)
{
    private readonly int? queue;
    private readonly bool? isLit;
    private readonly bool? castsShadow;

    public string Name { get; } = name;

    /// <summary>What materials and renderers can set, with the value that holds until they do.</summary>
    public IReadOnlyList<ShaderValue> Values { get; init; } = [];

    /// <summary>Pictures that the code reads; white until a material sets them.</summary>
    public IReadOnlyList<ValueName> Textures { get; init; } = [];

    /// <summary>
    /// GLSL: <c>void vertex(inout Vertex v)</c> may move <c>v.position</c> and <c>v.normal</c>, both in the world.
    /// Declare what else it needs above it.
    /// </summary>
    public string? Vertex { get; init; }

    /// <summary>
    /// GLSL: <c>void surface(in Point p, inout Surface s)</c> sets <c>s.color</c>, <c>s.emission</c>, <c>s.alpha</c>.
    /// </summary>
    public string? Surface { get; init; }

    /// <summary>Lit by sun, sky and glows; otherwise only <c>s.emission</c> shows. What one sees through is not, unless told.</summary>
    public bool IsLit { get => isLit ?? Blend == Blend.None; init => isLit = value; }

    public bool HasFog { get; init; } = true;

    public Blend Blend { get; init; } = Blend.None;

    public Sides Sides { get; init; } = Sides.Front;

    /// <summary>Seen through what stands before it.</summary>
    public bool IgnoresDepth { get; init; }

    /// <summary>As long as nobody says otherwise, what is lit does.</summary>
    public bool CastsShadow { get => castsShadow ?? IsLit; init => castsShadow = value; }

    /// <summary>Where its materials stand in the order of drawing.</summary>
    public int Queue { get => queue ?? (Blend == Blend.None ? DrawOrder.Solid : DrawOrder.Transparent); init => queue = value; }

    /// <summary>The same look for a mesh that bends along a <see cref="Spine"/>.</summary>
    internal Shader Bent => field ??= new Shader(Name + " along a spine")
    {
        Values = [.. Values, new ShaderValue(Shaders.Spine, default)],
        Textures = Textures,
        Vertex = Vertex,
        Surface = Surface,
        IsLit = IsLit,
        HasFog = HasFog,
        Blend = Blend,
        Sides = Sides,
        IgnoresDepth = IgnoresDepth,
        CastsShadow = CastsShadow,
        Queue = Queue,
        IsBent = true,
    };

    internal bool IsBent { get; private init; }

    internal int PackedLength
    {
        get
        {
            int length = 0;
            for (int i = 0; i < Values.Count; i++)
                length += Values[i].Rows;
            return length;
        }
    }

    /// <summary>What the renderer keeps about this shader.</summary>
    internal object? DeviceCopy { get; set; }

    public override string ToString() => Name;
}
