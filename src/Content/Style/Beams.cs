/*
 * Builds burning beams and rays from meshes of length 1 along Z, so that an object's scale gives
 * the beam its size. Build puts together the body, LaserProjectile, trigger box, core, shine and
 * rings for OfPlayer, OfEnemy and AddOfPlace, which then change only what differs. Those changes
 * must come after it, since it sets the root's scale and the ring curves itself. AddRay makes only
 * what is seen and adds no collider or rings.
 */
namespace Vorax.Content.Style;

/// <summary>Beams that burn: a white core in a tube of light, with rings that run along it.</summary>
internal static class Beams
{
    private const int Rings = 3;
    private const int Corners = 12;

    /// <summary>
    /// Squaring facing makes the tube bright where it faces the eye and dark at its outline: at 60
    /// degrees facing is 0.5 and the light a quarter. The stream varies between 0.6 and 1, and its
    /// waves run away from the camera.
    /// </summary>
    private static readonly Shader Shine = new("Beam")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One)],
        Blend = Blend.Additive,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                float facing = abs(dot(p.normal, p.view));
                float along = length(p.position - _CameraPosition);
                float stream = 0.8 + 0.2 * sin(along * 0.9 - _GameTime * 50.0 + p.uv.x * 12.566);
                s.emission = _BaseColor.rgb * facing * facing * stream;
                s.fog = 0.3;
                s.accent = 1.0;
            }
            """,
    };

    /// <summary>
    /// Light rises from nothing at the inner radius to full at 70 percent of the way to the outer
    /// one, where it ends sharply at the rim. The inner radius must stay below the outer, as
    /// smoothstep is undefined for equal edges.
    /// </summary>
    private static readonly Shader RingShader = new("Beam ring")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One), ("_InnerRadius", 0), ("_OuterRadius", 1)],
        Blend = Blend.Additive,
        Sides = Engine.Sides.Both,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                float away = length(p.local.xy);
                float inside = smoothstep(_InnerRadius.x, mix(_InnerRadius.x, _OuterRadius.x, 0.7), away);
                s.emission = _BaseColor.rgb * inside * step(away, _OuterRadius.x);
                s.fog = 0.3;
                s.accent = 1.0;
            }
            """,
    };

    private static readonly Mesh Core = new MeshBuilder().Cylinder(default, Vector3.UnitZ, 0.35f, Corners).Build("Beam core");
    private static readonly Mesh Tube = new MeshBuilder().Cylinder(default, Vector3.UnitZ, 1, Corners).Build("Beam");

    // Whoever holds it looks along it: it must not begin around his head.
    private static readonly Mesh NarrowCore = BuildNarrow("Narrow beam core", 0.35f);
    private static readonly Mesh NarrowTube = BuildNarrow("Narrow beam", 1);

    /// <summary>
    /// Reaches 2 to each side because RingOutside goes up to 1.95; a wider ring would be cut off by
    /// the edges of the square.
    /// </summary>
    private static readonly Mesh Disc =
        new MeshBuilder().Face(new(-2, -2, 0), new(-2, 2, 0), new(2, 2, 0), new(2, -2, 0)).Build("Beam ring");

    /// <summary>
    /// Together with RingOutside this gives a ring that starts 0.1 wide at the tube's surface, is
    /// 0.5 wide at 0.3 (1.2 to 1.7) and thins to 0.05 at the end.
    /// </summary>
    private static readonly Curve RingInside = Curve.Linear(0, 0.9f, 1, 1.9f);
    private static readonly Curve RingOutside = Curve.Through((0, 1), (0.3f, 1.7f), (1, 1.95f));
    private static readonly Curve RingWayFarAhead = Curve.Linear(0, 0.15f, 1, 0.6f);
    private static readonly Curve RingWay = Curve.Linear(0, 0.01f, 1, 0.6f);

    /// <summary>A beam for the player's own hands: it opens before him, as wide as its charge is strong.</summary>
    public static Template OfPlayer(string name, Color color, float length, float leastRadius, float radius) => new(name, root =>
    {
        var beam = Build(root, color, length, radius, Layers.Projectile, Layers.Mask(Layers.Enemy, Layers.Shield), NarrowCore, NarrowTube);
        beam.ringPositionZ = RingWayFarAhead;
        beam.scaleFromCharge = true;
        beam.scaleFromChargeRange = new Vector2(leastRadius, radius);
    });

    /// <summary>What is seen of a railgun's ray, or of its aim.</summary>
    public static RailgunLaser AddRay(GameObject root, Color color, float radius)
    {
        var ray = root.Add<RailgunLaser>();
        ray.laserParent = new GameObject("Ray", root);
        var shown = new GameObject("Core", ray.laserParent) { LocalScale = new Vector3(radius, radius, 1) };
        shown.Add<MeshRenderer>().Show(NarrowCore, new Material(Shaders.Unlit) { Color = Color.Lerp(color, Color.White, 0.7f).Lit(5) });
        new GameObject("Shine", shown).Add<MeshRenderer>().Show(NarrowTube, new Material(Shine) { Color = color.Lit(1.6f) });
        return ray;
    }

    /// <summary>A beam that hurts the player alone.</summary>
    /// <param name="name">Of the template.</param>
    /// <param name="color">Of the light about the white core.</param>
    /// <param name="length">Metres.</param>
    /// <param name="radius">Metres.</param>
    /// <param name="damage">Of each blow, three a second.</param>
    public static Template OfEnemy(string name, Color color, float length, float radius, float damage = 1) => new(name, root =>
        Build(root, color, length, radius, Layers.EnemyShot, Layers.Mask(Layers.Player), Core, Tube).damageFromChargeRange = new Vector2(damage));

    /// <summary>A beam that hurts the player alone and keeps its length when its object grows wider.</summary>
    public static void AddOfPlace(GameObject root, Color color, float length, float radius, float damage)
    {
        var beam = Build(root, color, length, radius, Layers.EnemyShot, Layers.Mask(Layers.Player), Core, Tube);
        // Both ends of the range get the same value, so the charge makes no difference to the
        // damage.
        beam.damageFromChargeRange = new Vector2(damage);
        // Build put the length into the root's scale; here it moves to the container. The product
        // stays the same: radius 0.5 and length 20 make (0.5, 0.5, 20) either way.
        root.LocalScale = new Vector3(radius, radius, 1);
        beam.laserContainer!.LocalScale = new Vector3(1, 1, length);
    }

    private static LaserProjectile Build(GameObject root, Color color, float length, float radius, int layer, int hurts, Mesh core, Mesh tube)
    {
        root.LocalScale = new Vector3(radius, radius, length);
        root.Add<Body>().Kinematic = true;
        var beam = root.Add<LaserProjectile>();
        beam.damageLayerMask = hurts;
        beam.ringInnerRadius = RingInside;
        beam.ringOuterRadius = RingOutside;
        beam.ringPositionZ = RingWay;

        var shown = beam.laserContainer = new GameObject("Beam", root);
        var felt = shown.Add<BoxCollider>();
        // In units of the root's scale: the box is as wide as the tube and, with its centre at
        // 0.5, runs from the beam's start to its end.
        felt.Size = new Vector3(2, 2, 1);
        felt.Center = new Vector3(0, 0, 0.5f);
        felt.IsTrigger = true;
        shown.Add<MeshRenderer>().Show(core, new Material(Shaders.Unlit) { Color = Color.Lerp(color, Color.White, 0.7f).Lit(5) });
        new GameObject("Shine", shown).Add<MeshRenderer>().Show(tube, new Material(Shine) { Color = color.Lit(1.6f) });
        var ringMaterial = new Material(RingShader) { Color = color.Lit(0.8f) };
        for (int i = 0; i < Rings; i++)
        {
            var ring = new GameObject("Ring", shown);
            beam.laserRings.Add(ring);
            beam.laserRingRenderers.Add(ring.Add<MeshRenderer>().Show(Disc, ringMaterial));
        }
        // Comes last so that the container, the shine and the rings exist when the layer is handed
        // down.
        root.SetLayerBelow(layer);
        return beam;
    }

    /// <summary>
    /// Each point is a radius and a place along the beam. The mesh starts at 1.2 percent of its
    /// radius and is fully wide at 0.12 of its length, so a beam of 20 metres opens over its first
    /// 2.4.
    /// </summary>
    private static Mesh BuildNarrow(string name, float radius) => new MeshBuilder()
        .Lathe(default, Vector3.UnitZ, Corners, new(0.012f * radius, 0), new(0.3f * radius, 0.03f), new(radius, 0.12f), new(radius, 1))
        .Build(name);
}
