/*
 * Builds gulls that travel between outposts, and sharks that trail a wake. GullOf gives the
 * template of a bird from the shared mesh and wing shader; Gulls takes such a template, preloads
 * it and hands the same one to its outposts, so the caller should hold on to a single instance.
 * Gulls and Shark both put their objects together completely and call Enter last.
 */
namespace Vorax.Content.Arenas;

/// <summary>What lives in a place: gulls on their errands, sharks whose fins cut the water.</summary>
internal static class Creatures
{
    private const float GullSpeed = 15;

    /// <summary>In the air at once, with few outposts.</summary>
    private const int UsualGulls = 12;

    /// <summary>
    /// The wings are moved on the graphics card alone. Height shifts with the distance from the
    /// body, so the middle stays still while a tip at x = 3 swings between about -1.1 and 1.9.
    /// Beating stops while the slower sine is below -0.2. Nearer than 10 metres to the camera a
    /// gull shrinks to a point, at 25 it has half its size, from 40 on its full one.
    /// </summary>
    private static readonly Shader WingShader = new("Gull")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One)],
        IsLit = false,
        Sides = Sides.Both,
        Vertex = """
            void vertex(inout Vertex v)
            {
                // Beats a few times and glides for a while.
                float time = _Time.x + fract(v.origin.y * 0.13) * 0.4;
                float beat = sin(time * 9.0) * smoothstep(-0.2, 0.5, sin(time * 0.8));
                v.position.y += abs(v.local.x) * (0.12 + 0.5 * beat);
                // No wing comes between the eye and what is to be read.
                v.position = mix(v.origin, v.position, smoothstep(10.0, 40.0, distance(v.origin, _CameraPosition)));
            }
            """,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                s.emission = _BaseColor.rgb * (0.7 + 0.3 * p.normal.y);
            }
            """,
    };

    /// <summary>
    /// The left wing lists its corners in mirrored order, so that both wings face up and the
    /// shader, which goes by the normal, gives them the same brightness.
    /// </summary>
    private static readonly Mesh Gull = new MeshBuilder()
        .Crystal(new(0, 0, -1.1f), new(0, 0, 1), 0.24f, 4, 0.6f)
        .Face(new(0, 0, -0.4f), new(0, 0, 0.6f), new(1.5f, 0, 0.5f), new(1.3f, 0, -0.1f))
        .Face(new(1.3f, 0, -0.1f), new(1.5f, 0, 0.5f), new(3, 0, -0.5f))
        .Face(new(0, 0, -0.4f), new(-1.3f, 0, -0.1f), new(-1.5f, 0, 0.5f), new(0, 0, 0.6f))
        .Face(new(-1.3f, 0, -0.1f), new(-3, 0, -0.5f), new(-1.5f, 0, 0.5f))
        .Build("Gull");

    /// <summary>Keep it: pools know a template by itself, not by its name.</summary>
    public static Template GullOf(Color color) => new("Gull", root =>
    {
        root.Add<MeshRenderer>().Show(Gull, new Material(WingShader).With(Shaders.BaseColor, color));
        root.Add<Seagull>().speed = GullSpeed;
    });

    /// <summary>Birds that fly from any of these places to any other.</summary>
    public static void Gulls(Template bird, params ReadOnlySpan<Vector3> places)
    {
        var colony = new GameObject("Gulls");
        colony.Add<PreloadOnStart>().Add(bird, UsualGulls);
        var outposts = new SeagullOutpost[places.Length];
        for (int i = 0; i < outposts.Length; i++)
        {
            outposts[i] = new GameObject("Outpost", colony) { LocalPosition = places[i] }.Add<SeagullOutpost>();
            outposts[i].seagullPrefab = bird;
        }
        // Needs a second pass, as each outpost refers to others that must exist first. None leads
        // to itself; a single place would therefore end up with no destinations.
        foreach (var outpost in outposts)
            outpost.destinations = [.. outposts.Where(other => other != outpost)];
        colony.Enter();
    }

    /// <summary>Cruises just below the water at height 0.</summary>
    public static void Shark(Vector3 place, Color back, Color belly, Color foam)
    {
        var shark = new GameObject("Shark") { LocalPosition = place, LocalScale = new Vector3(2.2f) };
        SharkForm.AddTo(shark, back, belly);
        shark.Add<MovementController>().movementSettings = new MovementSettings
        {
            moveSpeed = 11,
            moveTowardsForward = true,
            rotationSpeed = 0.5f,
            positionReachedRange = 10,
        };
        shark.Add<Shark>();
        // Scaled along with the shark: 1.5 * 2.2 = 3.3 above its middle, so a shark placed at
        // height -2 draws its wake at 1.3, over the water.
        var wake = new GameObject("Wake", shark) { LocalPosition = new(0, 1.5f, 0) }.Add<TrailRenderer>();
        wake.Time = 5;
        wake.PointDistance = 2.5f;
        wake.Width = Curve.Linear(0, 1, 1, 8);
        wake.Colors = new ColorGradient(foam.WithAlpha(0.9f), foam.WithAlpha(0));
        shark.Enter();
    }
}
