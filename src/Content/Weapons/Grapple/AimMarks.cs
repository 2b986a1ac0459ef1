namespace Vorax.Content.Weapons;

/// <summary>Marks on what the player aims at, as large in the view at any distance.</summary>
internal static class AimMarks
{
    private static readonly Shader OnTop = new("Mark")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One)],
        HasFog = false,
        IgnoresDepth = true,
        Blend = Blend.Additive,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                s.emission = _BaseColor.rgb;
            }
            """,
    };

    private static readonly Mesh HookMesh = new MeshBuilder()
        .Torus(Vector3.Zero, Vector3.UnitZ, 1, 0.05f, 40, 4)
        .Build("Hook mark");

    /// <summary>Four arrowheads that point at the middle.</summary>
    private static readonly Mesh ZipMesh = new MeshBuilder()
        .Around(Vector3.UnitZ, 4, static part => part.Face(new(0, 0.55f, 0), new(-0.22f, 1, 0), new(0, 0.86f, 0), new(0.22f, 1, 0)))
        .Build("Zip mark");

    /// <summary>Where the hook would bite. The gun sizes it.</summary>
    public static readonly Template Hook = new("Hook mark", static mark => Build(mark, HookMesh, PlayerColors.Light.Lit(2), 0));

    /// <summary>Where a zip would go.</summary>
    public static readonly Template Zip = new("Zip mark", static mark => Build(mark, ZipMesh, PlayerColors.Heat.Lit(3), 0.035f));

    private static void Build(GameObject mark, Mesh mesh, Color color, float sizePerMetre)
    {
        mark.Add<MeshRenderer>().Show(mesh, new Material(OnTop).With(Shaders.BaseColor, color));
        mark.Add<FacesEye>().sizePerMetre = sizePerMetre;
    }
}
