namespace Vorax.Enemies;

/// <summary>
/// Builds the ball of cells around a shield. A guide mesh marks the middle of each with a black vertex; the vertices around
/// it are the cell's corners.
/// </summary>
public sealed class EnemyShieldMeshConverter : Component
{
    private const int PentagonCorners = 5;

    public ShieldSubdivisionLevel shieldSubdivisionLevel;
    public Mesh? truncatedIcosahedron2x;
    public Mesh? truncatedIcosahedron3x;

    /// <summary>Cells reach from their middle to a corner straight below it, one metre away, and look ahead.</summary>
    public Template? shieldCellPentagonPrefab;
    public Template? shieldCellHexagonPrefab;
    public Material? shieldMaterial;

    /// <summary>How much of the ball the cells cover; see <see cref="ShieldCells"/>.</summary>
    public float shieldCoverageBase = 1;
    public float shieldCoverageExp = 1;

    // Cells belong to their shield for good, so they are made with it and not lent by a pool.
    protected override void OnCreate()
    {
        var guide = shieldSubdivisionLevel switch
        {
            ShieldSubdivisionLevel.two => truncatedIcosahedron2x,
            ShieldSubdivisionLevel.three => truncatedIcosahedron3x,
            _ => null,
        };
        if (guide is null || shieldMaterial is null)
            return;
        var cells = GenerateShieldCells(guide, shieldMaterial);
        if (Get<EnemyShield>() is { } shield)
            shield.cells = new ShieldCells(cells, shieldCoverageBase, shieldCoverageExp);
    }

    private List<GameObject> GenerateShieldCells(Mesh guide, Material material)
    {
        var cells = new List<GameObject>();
        var corners = new List<int>();
        for (int middle = 0; middle < guide.Vertices.Length; middle++)
        {
            if (guide.Colors[middle] != Color.Black)
                continue;
            CollectCorners(guide, middle, corners);
            var template = corners.Count == PentagonCorners ? shieldCellPentagonPrefab : shieldCellHexagonPrefab;
            if (template is null || corners.Count == 0)
                continue;
            var cell = template.Build();
            cell.Name = $"Shield Cell {cells.Count + 1}";
            cell.SetParent(Object, keepWorldPose: false);
            var up = guide.Vertices[middle] - guide.Vertices[corners[0]];
            cell.SetLocalPose(guide.Vertices[middle], Maths.LookRotation(guide.Normals[middle], up));
            cell.LocalScale = new Vector3(up.Length());
            if (cell.Get<MeshRenderer>() is { } renderer)
                renderer.Material = material;
            cells.Add(cell);
        }
        return cells;
    }

    private static void CollectCorners(Mesh guide, int middle, List<int> corners)
    {
        corners.Clear();
        var triangles = guide.Triangles;
        for (int i = 0; i < triangles.Length; i += 3)
        {
            var triangle = triangles.Slice(i, 3);
            if (!triangle.Contains(middle))
                continue;
            foreach (int corner in triangle)
            {
                if (corner != middle && !corners.Contains(corner))
                    corners.Add(corner);
            }
        }
    }
}
