/*
 * Builds gates out of two flat squares and two particle systems, and gives them to a VoraxPortal
 * component. One square shows the turning dark and the other the burning rim; both shaders get
 * their opening from the same function of _Progress, so the edges match. AddTo can put the rules
 * on one object and the looks on another, while the Portal template uses its root for both.
 */
namespace Vorax.Content.Enemies;

/// <summary>The gates through which hordes and bosses come: a burning rim around a dark that turns.</summary>
public static class Portals
{
    /// <summary>
    /// Half the side of the square. The hole itself opens to 0.72 of it at most, about 6.5.
    /// </summary>
    private const float Radius = 9;

    private static readonly Color Fire = new(1, 0.16f, 0.08f);

    /// <summary>
    /// The second list runs from -1 to 1, so in the shaders length(p.uv) is the distance from the
    /// middle in parts of Radius. Hole and longest flames reach 0.72 + 0.19 = 0.91, which stays
    /// inside the square.
    /// </summary>
    private static readonly Mesh Disc = new MeshBuilder()
        .Face(
            [new(-Radius, -Radius, 0), new(-Radius, Radius, 0), new(Radius, Radius, 0), new(Radius, -Radius, 0)],
            [new(-1, -1), new(-1, 1), new(1, 1), new(1, -1)])
        .Build("Portal");

    /// <summary>
    /// Progress 0 and 1 give a closed gate, 0.5 the full 0.72 and 0.25 half of that. The flames use
    /// whole multiples of the angle, so no seam shows where atan jumps from one end of its range to
    /// the other.
    /// </summary>
    private const string Shape = """
        // How wide it stands, 0 to 1: it opens in the first half of its progress and closes in the second.
        float width()
        {
            float open = 1.0 - abs(_Progress.x * 2.0 - 1.0);
            return 0.72 * open * open * (3.0 - 2.0 * open);
        }

        float flames(vec2 place, float speed)
        {
            float angle = atan(place.y, place.x);
            return 0.5 + 0.25 * sin(angle * 7.0 + _Time.x * speed) + 0.25 * sin(angle * 11.0 - _Time.x * speed * 1.7);
        }

        """;

    /// <summary>
    /// Here far is 1 at the edge of the hole, whatever its width. The lower limit of 0.001 avoids
    /// dividing by zero while the gate is closed, and the 0.05 keeps the logarithm finite in the
    /// middle.
    /// </summary>
    private static readonly Shader Dark = new("Portal")
    {
        Values = [("_Progress", 0f), new ShaderValue(Shaders.BaseColor, Fire)],
        Blend = Blend.Alpha,
        Sides = Sides.Both,
        Surface = Shape + """
            void surface(in Point p, inout Surface s)
            {
                float far = length(p.uv) / max(width(), 0.001);
                float angle = atan(p.uv.y, p.uv.x);
                float arms = sin(angle * 3.0 + log(far + 0.05) * 6.0 + _Time.x * 3.0);
                s.emission = mix(vec3(0.015, 0.005, 0.03), _BaseColor.rgb * 0.5, smoothstep(0.2, 1.0, arms) * far * 0.8);
                s.alpha = 1.0 - smoothstep(0.97, 1.0, far);
            }
            """,
    };

    /// <summary>
    /// Inside the edge the fire fades slowly, outside it ends at the flame's reach; both are 1 at
    /// the edge, so they join. The last factor dims all of it as the gate closes, or a bright dot
    /// would stay in the middle.
    /// </summary>
    private static readonly Shader Fringe = new("Portal fringe")
    {
        Values = [("_Progress", 0f), new ShaderValue(Shaders.BaseColor, Fire)],
        Blend = Blend.Additive,
        Sides = Sides.Both,
        Surface = Shape + """
            void surface(in Point p, inout Surface s)
            {
                float open = width();
                float off = length(p.uv) - open;
                float reach = 0.05 + 0.14 * flames(p.uv, 4.0);
                float rim = exp(-off * off * 3000.0) * 5.0;
                float fire = off > 0.0 ? pow(max(1.0 - off / reach, 0.0), 2.0) : exp(off * 16.0);
                s.emission = (_BaseColor.rgb * fire * 2.0 + mix(_BaseColor.rgb, vec3(1.0), 0.6) * rim) * smoothstep(0.0, 0.08, open);
            }
            """,
    };

    public static readonly Template Portal = new("Portal", static root => AddTo<VoraxPortal>(root, root));

    /// <param name="root">Gets the gate's rules.</param>
    /// <param name="shown">Gets its looks, and gives them their size.</param>
    /// <param name="light">Of a gate that is no enemy's.</param>
    public static T AddTo<T>(GameObject root, GameObject shown, Color? light = null) where T : VoraxPortal, new()
    {
        var portal = root.Add<T>();
        // Each gate gets materials of its own, so a colour given to one does not tint the others.
        portal.portalMeshRenderer = new GameObject("Dark", shown).Add<MeshRenderer>().Show(Disc, new Material(Dark).With(Shaders.BaseColor, light ?? Fire));
        portal.portalFringeMeshRenderer = new GameObject("Fringe", shown).Add<MeshRenderer>().Show(Disc, new Material(Fringe).With(Shaders.BaseColor, light ?? Fire));
        // Without a light the particles fall back to amber and coral, not to Fire; a given light
        // replaces them all.
        portal.portalParticleSystem = AddSparks(shown, light ?? EnemyPalette.Amber);
        portal.lightningParticleSystem = AddLightning(shown, light ?? EnemyPalette.Coral, light ?? EnemyPalette.Amber);
        return portal;
    }

    private static ParticleSystem AddSparks(GameObject root, Color color)
    {
        var sparks = EffectLibrary.Sparks(root, color, 40, 14);
        sparks.PlaysWhenEnabled = false;
        sparks.Shape = EmissionShape.Ring(Radius * 0.6f);
        return sparks;
    }

    private static ParticleSystem AddLightning(GameObject root, Color color, Color otherColor)
    {
        var embers = new GameObject("Embers", root).Add<ParticleSystem>();
        embers.PlaysWhenEnabled = false;
        embers.Loops = true;
        embers.RatePerSecond = 50;
        // Enough for 50 a second living at most 0.9 seconds, which makes 45 at once.
        embers.Capacity = 60;
        // 0.72 is also the widest opening in the shaders, so the embers start right on the rim of
        // a fully open gate.
        embers.Shape = EmissionShape.Ring(Radius * 0.72f);
        embers.Look = ParticleLook.Spark;
        embers.Life = new Spread(0.4f, 0.9f);
        embers.Speed = new Spread(-6, 2);
        embers.Size = new Spread(0.08f, 0.2f);
        embers.Stretch = 0.06f;
        embers.Color = color.Lit(4);
        embers.OtherColor = otherColor.Lit(4);
        embers.ColorOverLife = new ColorGradient(Color.White, Color.Clear);
        return embers;
    }
}
