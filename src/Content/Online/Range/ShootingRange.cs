/*
 * Builds a shooting range below a hub object: sliding targets, the rails beneath them and a stand
 * with a railgun. Add poses the range from the layout first, because targets turn their way by its
 * rotation. Targets are objects of their own with collider and network identity, while the rails
 * are gathered in one mesh on the range itself. Sizes are given for a target of scale 1: a
 * target's object scales them, and AddRail multiplies them by hand.
 */
using Vorax.Content.Arenas;
using Vorax.Content.Enemies;
using Vorax.Content.Match;
using Vorax.Content.Weapons;

namespace Vorax.Content.Online;

/// <summary>Over the sea beside the landing: targets that slide on rails of light, and a railgun for whoever touches its stand.</summary>
internal static class ShootingRange
{
    private const float TargetRadius = 2.7f;
    private const float RailRadius = 0.07f;
    /// <summary>
    /// The foot ends at 0.96, so the gun hangs 0.8 above it.
    /// </summary>
    private const float GunHeight = 1.76f;
    private const float GunSize = 2.6f;

    /// <summary>
    /// Must stay above the fields below that are built from it, Target among them, as static fields
    /// are set in written order.
    /// </summary>
    private static readonly Color Light = PlayerColors.Laser;

    private static readonly RendererColorData Flashes = EnemyColors.Of(Light);
    private static readonly Material Metal = new(Shaders.Lit, "Range");

    /// <summary>On its stand it catches more light than in a hand.</summary>
    private static readonly Material Polished = new(Shaders.Lit, "Lent gun") { Color = Color.White.Lit(3) };
    private static readonly Material Rails = new Material(Shaders.Unlit, "Range rail").With(Shaders.BaseColor, Light.Lit(0.55f));
    private static readonly Mesh Target = BuildTarget();
    private static readonly Mesh Foot = BuildFoot();
    private static readonly Mesh Ring = new MeshBuilder().Torus(new(0, 0.08f, 0), Vector3.UnitY, 1.35f, 0.05f, 28, 5).Build("Gun stand ring");

    /// <summary>About the gun: what hangs in a ring can be had.</summary>
    private static readonly Mesh Orbit = new MeshBuilder().Torus(Vector3.Zero, Vector3.UnitX, 0.3f, 0.01f, 32, 5).Build("Gun stand orbit");

    public static void Add(GameObject hub)
    {
        var range = new GameObject("Shooting range", hub);
        var stand = FiveWorldsLayout.Stand;
        range.SetLocalPose(stand.Position, stand.Rotation);
        var rails = new MeshBuilder();
        foreach (var (place, slide, seconds, size) in FiveWorldsLayout.Targets)
        {
            // The layout gives the middle of the way: a slide of 20 runs from 10 left of the place
            // to 10 right of it.
            var way = new Vector3(slide, 0, 0);
            AddTarget(range, place - way / 2, way, seconds, size);
            AddRail(rails, place - way / 2, place + way / 2, size);
        }
        range.Add<MeshRenderer>().Show(rails.Build("Range rails"), Rails);
        AddStand(range);
    }

    /// <param name="way">From one end to the other, as the range sees it.</param>
    private static void AddTarget(GameObject range, Vector3 start, Vector3 way, float seconds, float size)
    {
        var root = new GameObject("Target", range) { LocalPosition = start, LocalScale = new Vector3(size), Layer = Layers.Enemy };
        root.Add<NetworkIdentity>();
        var body = root.Add<Body>();
        (body.Kinematic, body.UseGravity) = (true, false);
        root.Add<SphereCollider>().Radius = TargetRadius;
        var colors = root.Add<RendererColorManager>();
        colors.rendererColorData = Flashes;
        colors.renderers.Add(root.Add<MeshRenderer>().Show(Target, EnemyMeshes.Skin));
        Halo.AddTo(root, Halo.Of(Light.Lit(0.7f), 5, 0.02f, isBehind: true, reach: 160));
        // The start is in the range's space, but the offset is turned by the range's rotation into
        // world directions. The seconds become their reciprocal, so 8 gives a speed of 0.125.
        var target = root.Add<MovingTarget>();
        (target.endOffset, target.speed) = (Vector3.Transform(way, range.Rotation), 1 / seconds);
    }

    // It runs below the target, with a buoy of light at each end.
    private static void AddRail(MeshBuilder rails, Vector3 from, Vector3 to, float size)
    {
        // For a target of size 2 this is 6.4 down, a full radius of 5.4 and a gap of 1.
        var below = new Vector3(0, -(TargetRadius + 0.5f) * size, 0);
        // Lengthens the rail by one target radius at each end, so that it reaches as far as the
        // target's rim when the target stands at the end of its way.
        var beyond = Maths.NormalizeSafely(to - from) * TargetRadius * size;
        (from, to) = (from + below - beyond, to + below + beyond);
        rails.Cylinder(from, to, RailRadius * size, 5);
        foreach (var end in (Vector3[])[from, to])
            rails.Crystal(end - new Vector3(0, 1.1f, 0) * size, end + new Vector3(0, 1.1f, 0) * size, 0.35f * size, 4);
    }

    private static void AddStand(GameObject range)
    {
        new GameObject("Foot", range).Add<MeshRenderer>().Show(Foot, Metal);
        var shine = new Material(Shaders.Unlit, "Gun stand").With(Shaders.BaseColor, Light.Lit(2));
        new GameObject("Ring", range).Add<MeshRenderer>().Show(Ring, shine);
        var gun = new GameObject("Railgun", range) { LocalPosition = new(0, GunHeight, 0), LocalScale = new Vector3(GunSize) };
        // Lights, orbit and halo are children of the gun and turn with it; foot and ring hang on
        // the range and stand still.
        gun.Add<Spinning>().degreesPerSecond = 35;
        gun.Add<MeshRenderer>().Show(RailgunTemplate.Weapon.Body, Polished);
        new GameObject("Lights", gun).Add<MeshRenderer>().Show(RailgunTemplate.Weapon.Lights, RailgunTemplate.Weapon.Shine);
        // Takes on the gun's scale, so its radius of 0.3 becomes 0.78.
        new GameObject("Orbit", gun).Add<MeshRenderer>().Show(Orbit, shine);
        Halo.AddTo(gun, Halo.Of(Light.Lit(1.2f), 4, 0.02f, isBehind: true, reach: 80));
        range.Add<GunStand>().shownGun = gun;
    }

    // Rings within each other, as one aims at.
    private static Mesh BuildTarget()
    {
        var shining = EnemyMeshes.Shining(Light);
        // The front looks towards negative z. The hull's face lies at -0.12 and the rings and the
        // middle are set at -0.15 and -0.2, so that they stand out from it.
        var mesh = new MeshBuilder()
            .Paint(EnemyPalette.Hull).Cylinder(new(0, 0, -0.12f), new(0, 0, 0.3f), TargetRadius, 24)
            .Paint(EnemyPalette.Chalk).Torus(new(0, 0, -0.15f), Vector3.UnitZ, TargetRadius * 0.93f, 0.2f, 28, 5)
            .Paint(shining).Torus(new(0, 0, -0.2f), Vector3.UnitZ, TargetRadius * 0.58f, 0.16f, 22, 5)
            .Paint(shining).Sphere(new(0, 0, -0.15f), TargetRadius * 0.2f, 1);
        // Four fins around the rim. Their tips reach 3.6, beyond the collider's radius of 2.7.
        return mesh.Around(Vector3.UnitZ, 4, static fin => fin.Paint(EnemyPalette.Plate).Crystal(new(0, TargetRadius, 0.1f), new(0, TargetRadius + 0.9f, 0.1f), 0.3f, 4, 0.3f)).Build("Range target");
    }

    /// <summary>
    /// The lathe's pairs are radius and height, from the wide base up to radius 0 at 0.96, which
    /// closes the top.
    /// </summary>
    private static Mesh BuildFoot() => new MeshBuilder()
        .Paint(PlayerColors.Metal).Lathe(Vector3.Zero, Vector3.UnitY, 8, new(1.1f, 0), new(0.95f, 0.14f), new(0.3f, 0.3f), new(0.18f, 0.75f), new(0.42f, 0.95f), new(0, 0.96f))
        .Paint(PlayerColors.Trim).Torus(new(0, 0.95f, 0), Vector3.UnitY, 0.42f, 0.04f, 16, 5)
        .Build("Gun stand");
}
