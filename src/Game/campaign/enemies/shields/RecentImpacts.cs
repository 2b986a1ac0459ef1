using System.Numerics;

namespace Vorax.Campaign;

/// <summary>The last hits on a surface, newest first, in the form in which its shader reads them.</summary>
internal sealed class RecentImpacts
{
    private const int Shown = 4;
    private const float Memory = 2;

    private readonly List<Vector4> impacts = [];
    private Matrix4x4 matrix = default;

    /// <summary>A row for each of the newest hits: where it was and when. Rows without one keep an older hit.</summary>
    public Matrix4x4 Matrix
    {
        get
        {
            for (int i = 0; i < Math.Min(impacts.Count, Shown); i++)
                matrix[i] = impacts[i];
            return matrix;
        }
    }

    public void Add(Vector3 point, double time) => impacts.Insert(0, new Vector4(point, (float)time));

    public void Forget(double now)
    {
        for (int i = impacts.Count - 1; i >= 0; i--)
        {
            if (now - impacts[i].W > Memory)
                impacts.RemoveAt(i);
        }
    }
}
