namespace Vorax.Engine;

/// <summary>The shaders that every scene needs, and the names of their values.</summary>
public static class Shaders
{
    public static readonly ValueName BaseColor = "_BaseColor";
    public static readonly ValueName OverlayColor = "_OverlayColor";
    public static readonly ValueName EmissionColor = "_EmissionColor";
    public static readonly ValueName OutlineColor = "_OutlineColor";
    public static readonly ValueName OutlineWidth = "_Outline";
    public static readonly ValueName FogMultiplier = "_FogMultiplier";
    public static readonly ValueName BaseMap = "_BaseMap";
    internal static readonly ValueName Spine = "_Spine";

    /// <summary>
    /// Lit facets in the colours of the mesh. The overlay covers them by its opacity and is not lit; the emission glows.
    /// </summary>
    public static Shader Lit { get; } = new("Lit")
    {
        Values =
        [
            new ShaderValue(BaseColor, Vector4.One),
            new ShaderValue(OverlayColor, Vector4.Zero),
            new ShaderValue(EmissionColor, Vector4.Zero),
        ],
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                s.color = p.color.rgb * _BaseColor.rgb;
                s.alpha = p.color.a * _BaseColor.a;
                s.emission = _EmissionColor.rgb;
                s.overlay = _OverlayColor;
                s.accent = min(max(s.emission.r, max(s.emission.g, s.emission.b)), 1.0);
            }
            """,
    };

    /// <summary>Shows its colour as it is: signs, screens, things that shine.</summary>
    public static Shader Unlit { get; } = Flat("Unlit", Blend.None);

    /// <summary>Like <see cref="Unlit"/>, covering what is behind only by its opacity.</summary>
    public static Shader Veil { get; } = Flat("Veil", Blend.Alpha);

    /// <summary>Like <see cref="Unlit"/>, adding its light to what is behind.</summary>
    public static Shader Glow { get; } = Flat("Glow", Blend.Additive);

    /// <summary>
    /// The seam of colour around a form. As one material more than the mesh has sub-meshes it draws the whole mesh again,
    /// grown by the width (in pixels of a picture 2160 high) and turned inside out. Under a colour filter the dark ones
    /// shine in the filter's own colour.
    /// </summary>
    public static Shader Outline { get; } = new("Outline")
    {
        Values =
        [
            new ShaderValue(OutlineColor, new Vector4(0, 0, 0, 1)),
            new ShaderValue(OutlineWidth, new Vector4(6, 0, 0, 0)) { IsVital = true },
            new ShaderValue(FogMultiplier, new Vector4(1, 0, 0, 0)),
        ],
        IsLit = false,
        Sides = Sides.Back,
        Vertex = """
            void vertex(inout Vertex v)
            {
                v.position = grown(v, _Outline.x);
            }
            """,
        Surface = """
            uniform float _ColorFilterAmount;
            uniform vec4 _ColorFilterOutlineColor;

            void surface(in Point p, inout Surface s)
            {
                float strongest = max(_OutlineColor.r, max(_OutlineColor.g, _OutlineColor.b));
                float filtered = clamp(_ColorFilterAmount, 0.0, 1.0) * max(1.0 - strongest, 0.0);
                s.emission = mix(_OutlineColor.rgb, _ColorFilterOutlineColor.rgb, filtered);
                s.fog = _FogMultiplier.x;
                s.accent = 1.0;
            }
            """,
    };

    /// <summary>The colours of the <see cref="Atmosphere"/>, for <see cref="Drawing.Sky"/> or a ball around the camera.</summary>
    public static Shader Sky { get; } = new("Sky")
    {
        IsLit = false,
        HasFog = false,
        Sides = Sides.Both,
        Queue = DrawOrder.Sky,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                s.emission = distantSky(-p.view);
            }
            """,
    };

    private static Shader Flat(string name, Blend blend) => new(name)
    {
        Values = [new ShaderValue(BaseColor, Vector4.One)],
        Textures = [BaseMap],
        IsLit = false,
        Blend = blend,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                vec4 color = p.color * _BaseColor * texture(_BaseMap, p.uv);
                s.emission = color.rgb;
                s.alpha = color.a;
                s.accent = 1.0;
            }
            """,
    };
}
