namespace Vorax.Places;

// The flight to whoever came near.
public abstract partial class Pickup
{
    // The curve gives a share of the way for each frame of the display that it was tuned on.
    private const float TunedFrameRate = 72;
    private const float ArrivalDistance = 0.5f;

    /// <summary>From here on the pickup gets smaller.</summary>
    private const float ShrinkDistance = 7.5f;

    /// <summary>Bodies that the pickup flies to.</summary>
    public int attractionLayerMask = Layers.Mask(Layers.Player);
    public float attractionRadius = 40;

    /// <summary>Taken instead when above 0.</summary>
    public float easyAttractionRadius = -1;
    public float hardAttractionRadius = -1;

    /// <summary>Share of the remaining way that a frame covers, over the seconds of the flight.</summary>
    public Curve attractionCurve = Curve.Linear(0, 0, 1, 1);

    private SphereCollider? attractionCollider;
    private Routine? attraction;

    public bool isGettingCollected => attraction is { IsRunning: true };

    /// <summary>In this life; none while it waits.</summary>
    public GameObject? attractedTo { get; private set; }

    /// <summary>Refuses those who come near, in this life; without one all may have it.</summary>
    public Predicate<Collider>? collectionFilter { get; set; }

    // Copies of what a server has spawned only show to whom it flies.
    private bool isDecidedElsewhere => !IsDecidedHere && Object.Get<NetworkIdentity>() is { IsSpawned: true };

    /// <summary>Flies to that object and is collected by it.</summary>
    public void AttractCollect(GameObject transformToFollow) => AttractCollect(transformToFollow, transformToFollow);

    public void AttractCollect(GameObject collectingObject, GameObject transformToFollow)
    {
        if (isInitialized && !isGettingCollected)
            attraction = StartRoutine(FlyTo(collectingObject, transformToFollow));
    }

    private IEnumerator<Wait> FlyTo(GameObject collectingObject, GameObject transformToFollow)
    {
        onFollowBegin.Raise(collectingObject);
        attractedTo = transformToFollow;
        for (float t = 0; t < attractionCurve.LastTime && transformToFollow.Exists();)
        {
            t += Clock.DeltaTime;
            float share = Math.Clamp(attractionCurve.Evaluate(t), 0, 1);
            float covered = 1 - MathF.Pow(1 - share, Clock.DeltaTime * TunedFrameRate);
            Position = Vector3.Lerp(Position, transformToFollow.Position, covered);
            if (Vector3.Distance(Position, transformToFollow.Position) < ArrivalDistance)
                break;
            yield return Wait.Frame;
        }
        if (isDecidedElsewhere)
            Object.LocalScale = Vector3.Zero;
        else
            Collect(collectingObject);
        onCollection.Raise(collectingObject);
    }

    protected override void OnTriggerEnter(Collider mine, Collider other)
    {
        if ((attractionCollider is not null && mine != attractionCollider) || other.Body is not { } body || !attractionLayerMask.Contains(body.Object))
            return;
        if (isDecidedElsewhere || collectionFilter?.Invoke(other) == false)
            return;
        bool isPlayer = body.Object.Layer == Layers.Player;
        var head = isPlayer ? EntityManager.Instance?.player.OrNone()?.hmdTransform : null;
        AttractCollect(body.Object, head ?? body.Object);
    }

    protected override void OnLateFrame()
    {
        if (!isGettingCollected || !attractedTo.Exists())
            return;
        float size = SizeAt(Vector3.Distance(Position, attractedTo.Position));
        Object.LocalScale = new Vector3(size);
        for (int i = 0; i < trailRenderers.Count; i++)
            trailRenderers[i].WidthFactor = trailRenderersOriginalMultiplier[i] * size;
    }

    /// <summary>Share of its full size so far from whoever gets it. Otherwise it would fill his eye.</summary>
    internal static float SizeAt(float distance) => Math.Clamp(1.1f * Math.Min(distance / ShrinkDistance, 1) - 0.1f, 0, 1);

    private void SetAttractionRadius()
    {
        if (attractionCollider is null)
            return;
        float special = LevelSettings.difficulty.Choose(easyAttractionRadius, 0, hardAttractionRadius);
        attractionCollider.Radius = special > 0 ? special : attractionRadius;
    }
}
