using System.Numerics;

namespace Vorax.Engine.Desktop;

/// <summary>
/// The way each vertex goes when a form grows evenly: the same for all that share a place, so that facets stay joined,
/// and long enough at corners that every face moves out by one.
/// </summary>
internal static class MeshHull
{
    private const float LongestCorner = 2;

    public static Vector3[] Of(Mesh mesh)
    {
        var meetings = new Dictionary<Vector3, Meeting>();
        var normals = mesh.Normals;
        for (int i = 0; i < normals.Length; i++)
        {
            var place = MeshBuilder.Rounded(mesh.Vertices[i]);
            if (!meetings.TryGetValue(place, out var meeting))
                meetings[place] = meeting = new Meeting();
            meeting.Add(normals[i]);
        }
        var hull = new Vector3[normals.Length];
        for (int i = 0; i < hull.Length; i++)
            hull[i] = meetings[MeshBuilder.Rounded(mesh.Vertices[i])].Outwards(normals[i]);
        return hull;
    }

    private sealed class Meeting
    {
        private readonly List<Vector3> facings = [];

        public void Add(Vector3 facing)
        {
            foreach (var known in facings)
            {
                if (Vector3.Dot(known, facing) > 0.999f)
                    return;
            }
            facings.Add(facing);
        }

        public Vector3 Outwards(Vector3 own)
        {
            var sum = Vector3.Zero;
            foreach (var facing in facings)
                sum += facing;
            var middle = Maths.NormalizeSafely(sum);
            if (middle == Vector3.Zero)
                return own;
            float least = 1;
            foreach (var facing in facings)
                least = Math.Min(least, Vector3.Dot(middle, facing));
            return middle * Math.Min(1 / Math.Max(least, 0.01f), LongestCorner);
        }
    }
}
