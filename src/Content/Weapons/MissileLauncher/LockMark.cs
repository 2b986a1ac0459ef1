namespace Vorax.Content.Weapons;

/// <summary>Four corners that close around the enemy on which a missile has locked.</summary>
internal static class LockMark
{
    private const float CloseTime = 0.16f;

    private static readonly Shader Shader = new("Lock mark")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One)],
        HasFog = false,
        IgnoresDepth = true,
        Blend = Blend.Additive,
        Sides = Sides.Both,
        // As large in the picture from near as from afar, and always facing the eye.
        Vertex = """
            void vertex(inout Vertex v)
            {
                vec3 way = _CameraPosition - v.origin;
                float distance = length(way);
                way /= distance;
                vec3 right = normalize(cross(vec3(0.0, 1.0, 0.0), way));
                float size = length(v.position - v.origin) / max(length(v.local), 0.001) * max(distance * 0.045, 2.2);
                v.position = v.origin + (right * v.local.x + cross(way, right) * v.local.y) * size;
            }
            """,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                s.emission = _BaseColor.rgb;
                s.accent = 1.0;
            }
            """,
    };

    private static readonly Mesh Corners = new MeshBuilder()
        .Around(Vector3.UnitZ, 4, static corner => corner
            .Face(new(0.45f, 1, 0), new(1, 1, 0), new(1, 0.86f, 0), new(0.45f, 0.86f, 0))
            .Face(new(0.86f, 0.45f, 0), new(0.86f, 0.86f, 0), new(1, 0.86f, 0), new(1, 0.45f, 0)))
        .Build("Lock mark");

    public static GameObject AddTo(GameObject gun)
    {
        var mark = new GameObject("Lock mark", gun);
        mark.SetActive(false);
        var corners = new GameObject("Corners", mark);
        corners.Add<MeshRenderer>().Show(Corners, new Material(Shader) { Color = PlayerColors.Missile.Lit(2) });
        var animator = mark.Add<Animator>();
        var open = animator.Base.State("Open", Size(corners, 1.9f, 1.5f));
        var locked = animator.Base.State("Locked", Size(corners, 1.6f, 1));
        var fired = animator.Base.State("Fired", Size(corners, 0.7f, 1));
        open.To(locked).When("Locked");
        locked.To(open).WhenNot("Locked");
        animator.Base.FromAny(fired).When("Fired");
        fired.To(open).WhenNot("Fired");
        return mark;
    }

    private static Clip Size(GameObject corners, float from, float to) => new Clip(CloseTime)
        .Move(Animated.Scale(corners), time => new Vector3(float.Lerp(from, to, time / CloseTime)));
}
