namespace Vorax.Content.Arenas;

/// <summary>What one sinks into: it rises before the eyes in waves, closes above them and streams on upwards.</summary>
internal sealed class UnderGround : Component
{
    /// <summary>Nearer than the guns: they go down with the player.</summary>
    private const float Near = 0.3f;

    /// <summary>Until it has closed; then the view is about to fade.</summary>
    private const float Seconds = 1.2f;

    // At the foot of the view, and above it.
    private const float AtStart = -0.6f;
    private const float AtEnd = 1.15f;

    /// <summary>Seconds since the feet touched it, and how high it stands before the eyes: -1 below, 1 above.</summary>
    private static readonly ValueName Depth = "_Depth";

    private static readonly Shader Flow = new("Closing ground")
    {
        Values =
        [
            new ShaderValue(Shaders.BaseColor, Vector4.One),
            new ShaderValue(Shaders.EmissionColor, Vector4.One),
            new ShaderValue(Depth, new Vector4(0, -1, 0, 0)),
        ],
        Blend = Blend.Alpha,
        HasFog = false,
        Sides = Sides.Both,
        Surface = """
            float chance(vec2 at) { return fract(sin(dot(at, vec2(12.9898, 78.233))) * 43758.5453); }

            float heap(vec2 at)
            {
                vec2 cell = floor(at);
                vec2 part = fract(at);
                part *= part * (3.0 - 2.0 * part);
                return mix(
                    mix(chance(cell), chance(cell + vec2(1.0, 0.0)), part.x),
                    mix(chance(cell + vec2(0.0, 1.0)), chance(cell + vec2(1.0, 1.0)), part.x), part.y);
            }

            void surface(in Point p, inout Surface s)
            {
                vec3 way = -p.view;
                float time = _Depth.x;
                float swell = 0.05 * sin(way.x * 7.0 + time * 4.0) + 0.035 * sin(way.x * 15.0 - way.z * 6.0 - time * 6.0);
                float below = _Depth.y + swell - way.y;
                // Veins between heaps that stream upwards, slower the farther away.
                vec2 at = vec2(way.x + way.z * 0.6, way.y - time * 0.5) * 5.0;
                float bend = heap(at * 0.7 + 3.0);
                float near = abs(heap(at + bend * 1.6) - 0.5) * 2.0;
                float far = abs(heap(at * 2.3 + vec2(bend, time) + 9.0) - 0.5) * 2.0;
                float vein = pow(1.0 - near, 5.0) + 0.45 * pow(1.0 - far, 6.0);
                float skin = exp(-max(below, 0.0) * 16.0);
                s.emission = _BaseColor.rgb * (0.55 + 0.6 * bend) + _EmissionColor.rgb * (vein * 0.75 + skin);
                s.alpha = smoothstep(0.0, 0.012, below);
            }
            """,
    };

    /// <summary>One triangle over the whole view: edges would show as thin lines.</summary>
    private static readonly Mesh Pane = new MeshBuilder().Face(new(-6, -3, Near), new(0, 9, Near), new(6, -3, Near)).Build("Closing ground");

    private readonly ValueBlock values = new();
    private MeshRenderer shown = null!;
    private float seconds;

    public static GameObject Add(GameObject match, Color deep, Color bright)
    {
        var root = new GameObject("Under ground", match);
        root.SetActive(false);
        var cover = root.Add<UnderGround>();
        cover.shown = root.Add<MeshRenderer>().Show(Pane, new Material(Flow).With(Shaders.BaseColor, deep).With(Shaders.EmissionColor, bright));
        cover.shown.CastsShadow = false;
        return root;
    }

    protected override void OnEnable() => seconds = 0;

    protected override void OnLateFrame()
    {
        if (World.Drawing.MainCamera is { } eye)
            Object.SetPose(eye.Position, eye.Rotation);
        seconds += Clock.DeltaTime;
        float left = 1 - Math.Min(seconds / Seconds, 1);
        values.Set(Depth, new Vector4(seconds, Maths.Lerp(AtEnd, AtStart, left * left), 0, 0));
        shown.Push(values);
    }
}
