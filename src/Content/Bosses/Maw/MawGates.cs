using Vorax.Content.Arenas;
using Vorax.Content.Enemies;

namespace Vorax.Content.Bosses;

/// <summary>The ways into the maw and out of it.</summary>
internal static class MawGates
{
    /// <summary>Compared with the gates of hordes.</summary>
    private const float MouthScale = 5.6f;
    private const float HollowScale = 1.9f;

    /// <summary>As high as the lantern above the mouth: whoever swings there is swallowed.</summary>
    private const float WhirlHeight = 146;
    private const float WhirlRadius = 25;

    /// <summary>Fast enough to be thrown to the lanterns above.</summary>
    private const float SpitSpeed = 78;

    public static readonly HeightFog.FogSettings HollowAir = new()
    {
        linearFogStart = 90,
        linearFogEnd = 900,
        linearDefaultColor = Color.Lerp(MawColors.Flesh, Color.Black, 0.8f),
        heightDefaultColor = Color.Black,
        lightColor = Color.Black,
        lightExponent = 8,
    };

    private static readonly Mesh Whirl = new MeshBuilder()
        .Lathe(
            Vector3.Zero, Vector3.UnitZ * WhirlHeight, 28,
            new(40, 0), new(31, 0.08f), new(24, 0.18f), new(19, 0.3f), new(17, 0.42f), new(17, 0.54f), new(19, 0.66f), new(22, 0.78f), new(26, 0.9f), new(31, 1))
        .Build("Maw whirl");

    /// <summary>Lies in the open mouth and looks up.</summary>
    public static readonly Template Mouth = new("Maw mouth", static root =>
    {
        var gate = new GameObject("Gate", root) { LocalScale = new Vector3(MouthScale) };
        var portal = Portals.AddTo<MawBossPortal>(root, gate);
        portal.portalFringeMeshRenderer = new GameObject("Whirl", root).Add<MeshRenderer>().Show(
            Whirl, new Material(MawShaders.Whirl).With(Shaders.BaseColor, MawColors.Breath.Lit(1.3f)).With(Shaders.EmissionColor, MawColors.Weak.Lit(1.6f)));
        portal.fogSettings = HollowAir;
        portal.exitPortalPrefab = Arrival;
        AddReach(root, WhirlRadius, WhirlHeight);
    });

    public static readonly Template Arrival = new("Maw arrival", static root =>
        Portals.AddTo<VoraxPortal>(root, new GameObject("Gate", root) { LocalScale = new Vector3(HollowScale) }));

    /// <summary>On the far side of the hollow. It throws whoever enters out of the mouth again.</summary>
    public static MawBossPortal AddWayBack(GameObject maw)
    {
        var root = new GameObject("Way back", maw) { LocalPosition = Gullet.WayBack, LocalRotation = Maths.LookRotation(-Vector3.UnitZ) };
        var portal = Portals.AddTo<MawBossPortal>(root, new GameObject("Gate", root) { LocalScale = new Vector3(HollowScale) });
        portal.openOnInitialize = false;
        portal.despawnOnClose = false;
        portal.exitSpeed = SpitSpeed;
        portal.exitPortalPrefab = Arrival;
        portal.spawnInTransform = new GameObject("Back", maw) { LocalPosition = new(0, 48, 0) };
        portal.exitPortalTransform = new GameObject("Spit", maw) { LocalPosition = new(0, 38, 0), LocalRotation = Maths.LookRotation(Vector3.UnitY) };
        AddReach(root, 12, 24);
        root.SetActive(false);
        return portal;
    }

    // Ahead of the gate.
    private static void AddReach(GameObject gate, float radius, float length)
    {
        gate.Layer = Layers.EnemyTouch;
        gate.Add<Body>().Kinematic = true;
        var reach = gate.Add<CapsuleCollider>();
        reach.IsTrigger = true;
        (reach.Axis, reach.Radius, reach.Height) = (Vector3.UnitZ, radius, length + radius);
        reach.Center = new Vector3(0, 0, length / 2);
    }
}
