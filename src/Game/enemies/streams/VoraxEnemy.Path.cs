namespace Vorax.Enemies;

// The path is written down once for each run; everybody who rides on it reads the same table.
public partial class VoraxEnemy
{
    /// <summary>Share of the path that a run leaves out at its start.</summary>
    private const float FirstShare = 0.01f;

    /// <summary>Where the end portal stands: the last place of which the direction is known as well.</summary>
    private const float EndShare = 0.999f;

    public int cachePointsCount = 512;
    public Spline? spline;

    private Vector3[] cachedSplinePoints = [];

    /// <summary>A place of the world on the path: 0 is its start, 1 the start again.</summary>
    public Vector3 EvaluateSpline(float t)
    {
        if (!spline.Exists())
        {
            Log.Error($"Tried to evaluate spline position for {Object.Name} but spline is null! This should never happen.", this);
            return Vector3.Zero;
        }
        float place = t % 1 * (cachedSplinePoints.Length - 1);
        int before = (int)MathF.Floor(place);
        int after = (int)MathF.Ceiling(place);
        return spline.Object.TransformPoint(Vector3.Lerp(cachedSplinePoints[before], cachedSplinePoints[after], place - before));
    }

    /// <summary>Moves along a path, no farther than its ends, and tells the new place in the path's own space.</summary>
    /// <param name="spline">The path.</param>
    /// <param name="tf">Share of the path's length.</param>
    /// <param name="direction">1 forwards, -1 back.</param>
    /// <param name="distance">Metres.</param>
    /// <param name="clamping">Stops at the ends. Otherwise what is beyond an end begins again at the other.</param>
    public static Vector3 MoveByLengthFast(Spline spline, ref float tf, ref int direction, float distance, bool clamping)
    {
        float moved = spline.DistanceAt(tf) + direction * distance;
        tf = spline.ShareAt(clamping ? Math.Clamp(moved, 0, spline.Length) : Maths.Repeat(moved, spline.Length));
        return spline.LocalPositionAt(tf);
    }

    private void CachePath(Spline path)
    {
        float tf = FirstShare;
        int direction = 1;
        float step = path.Length / (cachedSplinePoints.Length - 1);
        for (int i = 0; i < cachedSplinePoints.Length; i++)
            cachedSplinePoints[i] = MoveByLengthFast(path, ref tf, ref direction, step, clamping: !path.IsClosed);
    }
}
