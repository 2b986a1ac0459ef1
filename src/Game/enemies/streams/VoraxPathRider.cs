namespace Vorax.Enemies;

/// <summary>The marker that rides on a stream's path, a little ahead of the unit that follows it.</summary>
public sealed class VoraxPathRider : Component
{
    public VoraxEnemy? parentVoraxEnemy;

    /// <summary>Metres a second.</summary>
    public float moveSpeed;

    /// <summary>Begins again at the end instead of stopping there.</summary>
    public bool loopPath;

    public bool isPlaying;

    public delegate void EndReachedHandler(VoraxPathRider rider);

    public event EndReachedHandler? OnEndReached;

    /// <summary>0 at the start, 1 at the end, and on from there where the path loops.</summary>
    public float pathPosition { get; set; }

    public void Initialize(VoraxEnemy parent, bool loopPath, float moveSpeed, float pathPosition)
    {
        parentVoraxEnemy = parent;
        this.loopPath = loopPath;
        this.moveSpeed = moveSpeed;
        this.pathPosition = pathPosition;
        isPlaying = false;
    }

    public void Play() => isPlaying = true;

    public void Stop() => isPlaying = false;

    protected override void OnFrame()
    {
        if (!isPlaying || parentVoraxEnemy is not { spline: { } spline } || !spline.Exists())
            return;
        // In the time in which enemies fly: in slow motion it would leave its unit behind, which then cuts the corners.
        pathPosition += TimeManager.deltaTime * moveSpeed / spline.Length;
        if (!loopPath && pathPosition >= 1)
        {
            pathPosition = 1;
            OnEndReached?.Invoke(this);
            isPlaying = false;
            return;
        }
        var place = parentVoraxEnemy.EvaluateSpline(pathPosition);
        if (!float.IsNaN(place.X))
            Position = place;
    }
}
