namespace Vorax.Content.Arenas;

/// <summary>Lightning to be looked at: it leaps between two places now and then, never twice the same way.</summary>
internal static class Arcs
{
    /// <summary>Metres that it strays from the straight way, share of the time in which it is there, leaps a second.</summary>
    private static readonly ValueName Leap = "_Leap";

    private static readonly Shader Shader = new("Arc")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One), new ShaderValue(Leap, new Vector4(3, 0.4f, 3, 0))],
        Blend = Blend.Additive,
        Vertex = """
            float dice(float seed)
            {
                return fract(sin(seed * 12.9898) * 43758.5453);
            }

            void vertex(inout Vertex v)
            {
                float own = dice(dot(v.origin, vec3(0.13, 0.37, 0.71)) + _Leap.w);
                float leap = floor(_Time.x * _Leap.z + own * 17.0);
                // Trembles while it stands.
                float seed = leap + floor(_Time.x * 22.0) * 0.013 + own;
                float bend = sin(v.uv.y * 3.14159) * _Leap.x;
                float joint = floor(v.uv.y * 40.0 + 0.5);
                v.position += (vec3(dice(seed + joint * 0.31), dice(seed + joint * 0.57), dice(seed + joint * 0.83)) - 0.5) * (2.0 * bend);
                float age = fract(_Time.x * _Leap.z + own * 17.0);
                v.color.rgb = _BaseColor.rgb * (step(dice(leap * 1.7 + own), _Leap.y) * (1.0 - age * age));
            }
            """,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                s.emission = p.color.rgb;
                s.fog = 0.3;
            }
            """,
    };

    /// <param name="share">Of the time in which it is to be seen.</param>
    /// <param name="leaps">A second, each on another way.</param>
    public static void Build(Vector3 from, Vector3 to, Color color, float thickness, float stray, float share = 0.4f, float leaps = 3)
    {
        const int Joints = 14;
        Span<Vector3> path = stackalloc Vector3[Joints + 1];
        for (int i = 0; i <= Joints; i++)
            path[i] = (to - from) * i / Joints;
        var arc = new MeshBuilder().Tube(path, thickness, 3).Build("Arc");
        arc.Bounds = new Bounds((to - from) / 2, Vector3.Abs(to - from) + new Vector3(2 * stray));
        Scenery.ShowFar("Arc", arc, new Material(Shader).With(Shaders.BaseColor, color).With(Leap, new Vector4(stray, share, leaps, from.X + to.Z)), from);
    }
}
