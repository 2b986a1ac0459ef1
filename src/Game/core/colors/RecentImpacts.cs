namespace Vorax;

/// <summary>The last hits on a surface in the form in which its shader reads them.</summary>
internal sealed class RecentImpacts
{
    private const int Shown = 4;

    private int next;
    private Matrix4x4 rows = default;

    /// <summary>A row for each of the last hits: where it was and how long after the scene came up. Shaders let old ones fade.</summary>
    public ref readonly Matrix4x4 Rows => ref rows;

    public void Add(Vector3 point, float time)
    {
        rows[next, 0] = point.X;
        rows[next, 1] = point.Y;
        rows[next, 2] = point.Z;
        rows[next, 3] = time;
        next = (next + 1) % Shown;
    }

    /// <summary>Takes the hits along with what was hit.</summary>
    public void Move(Vector3 way)
    {
        for (int i = 0; i < Shown; i++)
        {
            rows[i, 0] += way.X;
            rows[i, 1] += way.Y;
            rows[i, 2] += way.Z;
        }
    }
}
