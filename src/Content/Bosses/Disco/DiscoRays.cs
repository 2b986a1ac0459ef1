namespace Vorax.Content.Bosses;

/// <summary>The light that a mirror ball throws about a hall: soft rays to all sides, in the colour of what comes next.</summary>
internal static class DiscoRays
{
    private const int Rays = 14;
    private const float Length = 85;

    private static readonly Shader Shader = new("Rays of a mirror ball")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One)],
        Blend = Blend.Additive,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                float facing = abs(dot(p.normal, p.view));
                float along = 1.0 - p.uv.y;
                s.emission = _BaseColor.rgb * facing * facing * along * along * 0.35;
                s.fog = 0.5;
            }
            """,
    };

    public static readonly Material Light = new(Shader);
    public static readonly Mesh Form = Build();

    /// <summary>From a lamp through the origin and as far again.</summary>
    public static Mesh Cone(Vector3 lamp) =>
        new MeshBuilder { CreaseDegrees = 180 }.Lathe(lamp, -lamp, 16, new(2, 0), new(34, 1)).Build("Light of a lamp");

    public static Material Lamp(Color color) => new Material(Shader).With(Shaders.BaseColor, color.Lit(4.5f));

    private static Mesh Build()
    {
        var form = new MeshBuilder { CreaseDegrees = 180 };
        foreach (var way in SpawnFormationUtilities.GetUniformPointsOnSphere(Rays))
            form.Lathe(way * DiscoForms.HeadRadius, way * Length, 8, new(0.3f, 0), new(3.4f, 1));
        return form.Build("Rays of a mirror ball");
    }
}
