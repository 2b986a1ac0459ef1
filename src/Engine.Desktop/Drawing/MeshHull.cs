using System.Runtime.InteropServices;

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
        var normals = mesh.Normals;
        var meetings = new Dictionary<Vector3, Meeting>(normals.Length);
        var meetingOf = new Meeting[normals.Length];
        for (int i = 0; i < normals.Length; i++)
        {
            ref var meeting = ref CollectionsMarshal.GetValueRefOrAddDefault(meetings, MeshBuilder.Rounded(mesh.Vertices[i]), out _);
            meeting ??= new Meeting();
            meeting.Add(normals[i]);
            meetingOf[i] = meeting;
        }
        var hull = new Vector3[normals.Length];
        for (int i = 0; i < hull.Length; i++)
            hull[i] = meetingOf[i].Outwards ?? normals[i];
        return hull;
    }

    private sealed class Meeting
    {
        private readonly List<Vector3> facings = [];
        private Vector3? outwards;
        private bool isWorkedOut;

        /// <summary>None where faces look in all directions: ask once all have been added.</summary>
        public Vector3? Outwards
        {
            get
            {
                if (!isWorkedOut)
                    outwards = WorkOut();
                isWorkedOut = true;
                return outwards;
            }
        }

        public void Add(Vector3 facing)
        {
            foreach (var known in facings)
            {
                if (Vector3.Dot(known, facing) > 0.999f)
                    return;
            }
            facings.Add(facing);
        }

        private Vector3? WorkOut()
        {
            var sum = Vector3.Zero;
            foreach (var facing in facings)
                sum += facing;
            var middle = Maths.NormalizeSafely(sum);
            if (middle == Vector3.Zero)
                return null;
            float least = 1;
            foreach (var facing in facings)
                least = Math.Min(least, Vector3.Dot(middle, facing));
            return middle * Math.Min(1 / Math.Max(least, 0.01f), LongestCorner);
        }
    }
}
