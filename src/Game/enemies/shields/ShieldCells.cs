namespace Vorax.Enemies;

/// <summary>The many small pieces of a shield. Those that face the target are full size, the others shrink and vanish.</summary>
public sealed class ShieldCells
{
    private const float SmallestShown = 0.1f;

    private readonly GameObject[] cells;
    private readonly MeshRenderer[] renderers;
    private readonly float[] originalScales;
    private readonly float[] sizes;
    private readonly float coverageBase;
    private readonly float coverageExp;
    private bool isMeasured;

    /// <param name="coverageBase">Added to how much a piece faces the target: 0 covers half the bubble, 1 all of it.</param>
    /// <param name="coverageExp">How sharply the covered side ends.</param>
    public ShieldCells(IReadOnlyList<GameObject> cells, float coverageBase, float coverageExp)
    {
        this.cells = [.. cells];
        this.coverageBase = coverageBase;
        this.coverageExp = coverageExp;
        renderers = [.. cells.Select(static cell => cell.Get<MeshRenderer>()!)];
        originalScales = [.. cells.Select(static cell => cell.LocalScale.X)];
        sizes = new float[this.cells.Length];
    }

    public void Push(ValueBlock values)
    {
        foreach (var renderer in renderers)
            renderer.Push(values, slot: 0);
    }

    public void SetShown(bool shown)
    {
        isMeasured = false;
        foreach (var cell in cells)
            cell.SetActive(shown);
    }

    /// <summary>Works out how large each piece will be; <see cref="Show"/> applies it once everything has moved.</summary>
    public void Measure(Vector3 center, GameObject? target)
    {
        if (target is null)
            return;
        var targetForward = Maths.NormalizeSafely(center - target.Position);
        for (int i = 0; i < cells.Length; i++)
        {
            float facing = coverageBase + Vector3.Dot(targetForward, Maths.NormalizeSafely(center - cells[i].Position));
            sizes[i] = MathF.Pow(Math.Clamp(facing, 0, 1), coverageExp);
        }
        isMeasured = true;
    }

    public void Show()
    {
        if (!isMeasured)
            return;
        isMeasured = false;
        for (int i = 0; i < cells.Length; i++)
        {
            cells[i].LocalScale = new Vector3((sizes[i] + SmallestShown) * originalScales[i]);
            cells[i].SetActive(sizes[i] > SmallestShown);
        }
    }
}
