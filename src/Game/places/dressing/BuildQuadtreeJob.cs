/*
 * Divides a square about the world's origin into quarters, deeper near the camera, and stores one
 * matrix for each remaining tile in a single array, near ones first. The owner fills the public
 * fields, calls Schedule, later Complete, and only then reads the spans; between the two calls the
 * fields must stay as they are. A pool thread and the caller of Complete both try to run Execute,
 * and state lets one of them through.
 */
namespace Vorax.Places;

/// <summary>Lays the tiles of a sea for one camera. Whoever gets to it first does the work, so that nobody waits for a busy thread.</summary>
public sealed class BuildQuadtreeJob : IThreadPoolWorkItem
{
    private const int UsualTiles = 1024;

    // Waves may rise and fall so much.
    private const float BoxHeight = 20;
    /// <summary>
    /// Fits a mesh eight metres across: a tile with half 62.5 gets scale 15.625, and 8 * 15.625 =
    /// 125 is its full side.
    /// </summary>
    private const float ShareOfMesh = 0.25f;

    private const int Idle = 0;
    private const int Waiting = 1;
    private const int Running = 2;

    public readonly Plane[] frustumPlanes = new Plane[6];
    public readonly Vector3[] frustumPoints = new Vector3[8];
    public float planeHeight;
    public Vector3 cameraPos;
    public int maxDepthLimit;
    public float distanceScale;
    public float startScale;
    public bool frustumCullingEnabled;

    private Matrix4x4[] leafTiles = new Matrix4x4[UsualTiles];
    private readonly ManualResetEventSlim isDone = new(true);
    private int leafCount;
    private int nearCount;
    private int state;

    public ReadOnlySpan<Matrix4x4> leaves => leafTiles.AsSpan(0, leafCount);

    /// <summary>Those that come closer than <see cref="distanceScale"/>.</summary>
    public ReadOnlySpan<Matrix4x4> nearLeaves => leafTiles.AsSpan(0, nearCount);

    public ReadOnlySpan<Matrix4x4> farLeaves => leafTiles.AsSpan(nearCount, leafCount - nearCount);

    public void Schedule()
    {
        // Must come before Waiting is written: a pool item left from an earlier round could
        // otherwise finish first, and the reset would then wipe out its signal.
        isDone.Reset();
        Volatile.Write(ref state, Waiting);
        ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
    }

    public void Complete()
    {
        // Does the work here if no thread has begun; otherwise returns at once and the wait covers
        // the rest. With nothing scheduled, both fall through.
        Execute();
        isDone.Wait();
    }

    public void Execute()
    {
        if (Interlocked.CompareExchange(ref state, Running, Waiting) != Waiting)
            return;
        leafCount = nearCount = 0;
        DivideTile(0, 0, startScale, 0);
        // Idle goes before the signal. The other way round, a released owner could schedule again
        // and have its Waiting overwritten.
        Volatile.Write(ref state, Idle);
        isDone.Set();
    }

    private void DivideTile(float x, float z, float half, int depth)
    {
        var box = new Bounds(new Vector3(x, planeHeight, z), new Vector3(half * 2, BoxHeight, half * 2));
        if (frustumCullingEnabled && !BoxInFrustum(box))
            return;
        float distance = Vector3.Distance(Vector3.Clamp(cameraPos, box.Min, box.Max), cameraPos);
        // With limit 5 and scale 500, a tile 1200 away loses (int)2.4 = 2 levels and stays whole
        // from depth 3 on.
        if (depth < maxDepthLimit - (int)(distance / distanceScale))
        {
            float quarter = half / 2;
            DivideTile(x - quarter, z - quarter, quarter, depth + 1);
            DivideTile(x + quarter, z - quarter, quarter, depth + 1);
            DivideTile(x - quarter, z + quarter, quarter, depth + 1);
            DivideTile(x + quarter, z + quarter, quarter, depth + 1);
        }
        else
        {
            Add(Matrix4x4.CreateScale(half * ShareOfMesh) * Matrix4x4.CreateTranslation(x, planeHeight, z), isNear: distance < distanceScale);
        }
    }

    // Near ones stay in front of all others.
    private void Add(in Matrix4x4 tile, bool isNear)
    {
        if (leafCount == leafTiles.Length)
            Array.Resize(ref leafTiles, leafCount * 2);
        leafTiles[leafCount] = tile;
        // The first far tile gives up its place and moves to the end, so the order among far tiles
        // is not kept.
        if (isNear)
        {
            (leafTiles[nearCount], leafTiles[leafCount]) = (leafTiles[leafCount], leafTiles[nearCount]);
            nearCount++;
        }
        leafCount++;
    }

    // Keeps some that are not seen, never drops one that is.
    private bool BoxInFrustum(in Bounds box)
    {
        foreach (ref readonly var plane in frustumPlanes.AsSpan())
        {
            // The corner farthest along the plane's normal: if even that lies behind the plane,
            // the whole box does.
            var farthest = box.Center + box.Size / 2 * new Vector3(MathF.Sign(plane.Normal.X), MathF.Sign(plane.Normal.Y), MathF.Sign(plane.Normal.Z));
            if (Plane.DotCoordinate(plane, farthest) < 0)
                return false;
        }
        // A large box can pass all planes and still lie outside, so it must also overlap the box
        // around the eight corners.
        var lowest = frustumPoints[0];
        var highest = frustumPoints[0];
        foreach (var point in frustumPoints)
        {
            lowest = Vector3.Min(lowest, point);
            highest = Vector3.Max(highest, point);
        }
        return !Vector3.GreaterThanAny(lowest, box.Max) && !Vector3.LessThanAny(highest, box.Min);
    }
}
