/*
 * Samples the object's position into a list, oldest first, and redraws the line whenever a point
 * is added. Enabling it again starts the trail afresh.
 */
namespace Vorax.Toolbox;

/// <summary>Remembers the way of its object and draws it.</summary>
public sealed class DrawPositionTrailGizmo : Component
{
    public float distanceBetweenPositions = 10;
    public float maxPositions = 1000;

    private LineRenderer? line;

    public List<Vector3> positions { get; } = [];

    protected override void OnEnable()
    {
        line ??= Object.Add<LineRenderer>();
        positions.Clear();
        // OnFrame reads the last entry, so the list must hold one before the first frame.
        Add();
    }

    protected override void OnFrame()
    {
        if (Vector3.Distance(Position, positions[^1]) > distanceBetweenPositions)
            Add();
    }

    private void Add()
    {
        positions.Add(Position);
        while (positions.Count > maxPositions)
            positions.RemoveAt(0);
        line!.SetPoints([.. positions]);
    }
}
