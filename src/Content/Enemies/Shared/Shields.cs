namespace Vorax.Content.Enemies;

/// <summary>Bubbles that are hit in an enemy's place. One metre across: whoever carries one gives it its size.</summary>
public static class Shields
{
    private const float Radius = 0.5f;

    private static readonly Material Light = new(EnemyShaders.Bubble) { Color = EnemyPalette.Shield };
    private static readonly Template Pentagon = Cell(ShieldForms.Pentagon);
    private static readonly Template Hexagon = Cell(ShieldForms.Hexagon);

    public static readonly Template Bubble = new("Shield", static root => AddBubble(root));

    /// <summary>Room for a whole squad. It grows back.</summary>
    public static readonly Template SquadBubble = new("Squad Shield", static root =>
    {
        var shield = AddBubble(root);
        shield.healthMaxDefault = 6;
        shield.healthMaxHardMode = 12;
        shield.canRevive = true;
        shield.reviveTime = 14;
        shield.initialReviveHealth = 4;
    });

    /// <summary>For the largest: single cells, of which only those on the side of the shield's target are there.</summary>
    public static readonly Template Wall = new("Shield Wall", BuildWall);

    /// <summary>One that has its size already, and does not grow back.</summary>
    public static Template WallOf(float metres) => new("Shield Wall", root =>
    {
        BuildWall(root);
        root.Get<EnemyShield>()!.canRevive = false;
        root.LocalScale = new Vector3(metres);
    });

    /// <summary>Nothing breaks it: whoever stands in it takes it away. What it carries keeps its own size.</summary>
    public static Template DomeOf(float metres) => new($"Shield Dome {metres}", root =>
    {
        var shield = AddBubble(root);
        shield.invulnerable = true;
        shield.immuneToKillSpheres = true;
        root.Get<SphereCollider>()!.Radius = metres / 2;
        shield.combinedRenderer!.Object.LocalScale = new Vector3(metres);
    });

    internal static void BuildWall(GameObject root)
    {
        root.Layer = Layers.Shield;
        root.Add<Body>().Kinematic = true;
        var collider = root.Add<SphereCollider>();
        collider.Radius = Radius;
        root.Add<EnemyShield>().shieldColliders.Add(collider);

        var converter = root.Add<EnemyShieldMeshConverter>();
        converter.shieldSubdivisionLevel = ShieldSubdivisionLevel.three;
        converter.truncatedIcosahedron2x = ShieldForms.CoarseGuide;
        converter.truncatedIcosahedron3x = ShieldForms.FineGuide;
        converter.shieldCellPentagonPrefab = Pentagon;
        converter.shieldCellHexagonPrefab = Hexagon;
        converter.shieldMaterial = Light;
        converter.shieldCoverageBase = 0.35f;
        converter.shieldCoverageExp = 0.5f;
    }

    internal static EnemyShield AddBubble(GameObject root)
    {
        root.Layer = Layers.Shield;
        var body = root.Add<Body>();
        body.Kinematic = true;
        var collider = root.Add<SphereCollider>();
        collider.Radius = Radius;

        var shield = root.Add<EnemyShield>();
        shield.canRevive = false;
        shield.healthMaxDefault = 3;
        shield.healthMaxHardMode = 8;
        shield.shieldColliders.Add(collider);
        shield.combinedRenderer = new GameObject("Skin", root).Add<MeshRenderer>();
        shield.combinedRenderer.Show(ShieldForms.Skin, Light);
        return shield;
    }

    private static Template Cell(Mesh form) => new("Shield Cell", cell => cell.Add<MeshRenderer>().Show(form, Light));
}
