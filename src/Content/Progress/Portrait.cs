/*
 * Makes templates that only display another one, by copying the meshes of its specimen onto bare
 * objects that carry nothing but a renderer. Of keeps the materials, Hidden swaps them for a
 * glowing outline, and both go through Copy. There BodyOf picks the main part, IsWithin drops what
 * reaches too far beyond it, and the rest is centred and scaled to a longest side of 1.
 */
using Vorax.Content.Enemies;

namespace Vorax.Content.Progress;

/// <summary>What something of the game looks like, alone and a metre large: to be shown, never to act.</summary>
internal static class Portrait
{
    /// <summary>Some carry larger things about with them, such as a reach or a shield. Those stay away.</summary>
    private const float Beyond = 1.2f;

    private static readonly Color Curious = MenuColors.Light;

    /// <summary>
    /// The rim term is 0 where the surface faces the viewer and 1 at its edge; a dot product of 0.5
    /// gives about 0.18, so the middle stays almost black. The scan factor swings between 0.5 and 1
    /// in bands that travel along y.
    /// </summary>
    private static readonly Shader Dark = new("Silhouette")
    {
        Values = [new ShaderValue(Shaders.EmissionColor, Vector4.One)],
        IsLit = false,
        HasFog = false,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                float rim = pow(1.0 - clamp(dot(p.normal, p.view), 0.0, 1.0), 2.5);
                float scan = 0.75 + 0.25 * sin(p.position.y * 60.0 - _Time.y * 5.0);
                s.emission = vec3(0.002, 0.006, 0.01) + _EmissionColor.rgb * rim * scan;
            }
            """,
    };

    private static readonly Material Silhouette = new Material(Dark).With(Shaders.EmissionColor, Curious.Lit(0.9f));

    /// <summary>The largest part of its own body.</summary>
    public static MeshRenderer? BodyOf(Template template)
    {
        var parts = PartsOf(template);
        // Tuples compare their first item first, so a skin or solid part of 200 triangles beats a
        // glow of 5000; triangles decide only between equals. Without parts the result is null.
        return parts.MaxBy(static part => (part.Materials.Contains(EnemyMeshes.Skin) || part.Materials.Contains(PlayerMaterials.Solid), part.Mesh!.Triangles.Length));
    }

    public static Template Of(Template template) => new($"{template.Name} portrait", root => Copy(template, root, static part => [.. part.Materials]));

    /// <summary>Only its outline, for whoever has not met it yet.</summary>
    public static Template Hidden(Template template) => new($"{template.Name} silhouette", root => Copy(template, root, static part => IsSolid(part) ? [Silhouette] : []));

    // Light has no outline.
    private static bool IsSolid(MeshRenderer part) => part.Materials.Any(static material => material.Shader.Blend == Blend.None);

    private static List<MeshRenderer> PartsOf(Template template)
    {
        var parts = new List<MeshRenderer>();
        template.Specimen.GetAllInChildren(parts, includeInactive: true);
        // This drops parts without a mesh as well as empty meshes, which is why the other methods
        // may use Mesh without a check.
        parts.RemoveAll(static part => part.Mesh is not { Triangles.Length: > 0 });
        return parts;
    }

    private static void Copy(Template template, GameObject root, Func<MeshRenderer, Material[]> materialsOf)
    {
        // Without a body the root stays empty, and the size below is never worked out from
        // nothing.
        if (BodyOf(template) is not { } body)
            return;
        var box = BoxOf(body);
        var shown = PartsOf(template).FindAll(part => part == body || IsWithin(part, box));
        var whole = shown.Select(BoxOf).Aggregate(static (all, part) => Bounds.FromMinMax(Vector3.Min(all.Min, part.Min), Vector3.Max(all.Max, part.Max)));
        float size = Math.Max(whole.Size.X, Math.Max(whole.Size.Y, whole.Size.Z));
        // Scaling happens about the origin, so the centre is divided by the size too. Bounds from
        // y 0 to 4 give a scale of 0.25 and an offset of -0.5: the model then runs from -0.5 to
        // 0.5.
        var look = new GameObject("Look", root) { LocalScale = new Vector3(1 / size), LocalPosition = -whole.Center / size };
        foreach (var part in shown)
        {
            var copy = new GameObject(part.Object.Name, look) { LocalScale = part.Object.Scale };
            copy.SetLocalPose(part.Object.Position, part.Object.Rotation);
            // For Hidden, a part that only glows gets an empty material list. It still counts in
            // the bounds, so the outline has the same size and place as the full portrait.
            copy.Add<MeshRenderer>().Show(part.Mesh, materialsOf(part));
        }
    }

    private static Bounds BoxOf(MeshRenderer part) => part.Mesh!.Bounds.Transformed(part.Object.LocalToWorld);

    /// <summary>
    /// Compares the far edge of the part with the box grown by a fifth, axis by axis. With a box 2
    /// wide the reach is 1.2: a part 1 wide may sit 0.6 off centre (1.1), but not 0.8 (1.3).
    /// </summary>
    private static bool IsWithin(MeshRenderer part, Bounds box)
    {
        var other = BoxOf(part);
        var reach = box.Size * (Beyond / 2);
        var far = Vector3.Abs(other.Center - box.Center) + other.Size / 2;
        return far.X <= reach.X && far.Y <= reach.Y && far.Z <= reach.Z;
    }
}
