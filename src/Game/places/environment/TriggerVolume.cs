namespace Vorax.Places;

/// <summary>
/// Watches where objects are and tells when one enters or leaves a box. Nothing it watches needs a collider.
/// </summary>
public sealed class TriggerVolume : Component
{
    public enum BoundsQueryStyle
    {
        Colliders = 0,
        Renderers = 1,
    }

    public BoundsQueryStyle boundsQueryStyle;

    /// <summary>Added to the size of the box.</summary>
    public Vector3 padding;
    public bool ignoreY;

    /// <summary>Watched from the start.</summary>
    public List<GameObject> trackedTransforms = [];
    public readonly AuthoredEvent<GameObject> onTransformEnter = new();
    public readonly AuthoredEvent<GameObject> onTransformExit = new();

    private readonly List<Watched> encapsulatedTransforms = [];

    private record struct Watched(GameObject transform, bool encapsulated);

    public Bounds bounds { get; private set; }

    protected override void OnStart() => Initialize();

    protected override void OnDestroy() => encapsulatedTransforms.Clear();

    public void Initialize()
    {
        var box = Object.GetColliderBounds();
        if (boundsQueryStyle == BoundsQueryStyle.Renderers)
        {
            var shown = Object.GetRendererBounds();
            if (box.Size == Vector3.Zero)
                box = shown;
            else
                box.Encapsulate(shown);
        }
        if (box.Size == Vector3.Zero)
            box = new Bounds(Position, Vector3.Zero);
        bounds = new Bounds(box.Center, box.Size + padding);
        encapsulatedTransforms.Clear();
        foreach (var tracked in trackedTransforms)
            TrackTransform(tracked);
    }

    public void TrackTransform(GameObject? transform)
    {
        if (transform is not null && !encapsulatedTransforms.Exists(watched => watched.transform == transform))
            encapsulatedTransforms.Add(new Watched(transform, false));
    }

    /// <summary>Leaves without an exit event.</summary>
    public void UntrackTransform(GameObject? transform) =>
        encapsulatedTransforms.RemoveAll(watched => watched.transform == transform);

    public bool Contains(Vector3 position) => ignoreY
        ? position.X > bounds.Min.X && position.X < bounds.Max.X && position.Z > bounds.Min.Z && position.Z < bounds.Max.Z
        : bounds.Contains(position);

    protected override void OnPhysicsStep()
    {
        for (int i = 0; i < encapsulatedTransforms.Count; i++)
        {
            var (transform, wasInside) = encapsulatedTransforms[i];
            bool isInside = transform.Exists() && Contains(transform.Position);
            if (isInside == wasInside)
                continue;
            encapsulatedTransforms[i] = new Watched(transform, isInside);
            (isInside ? onTransformEnter : onTransformExit).Raise(transform);
        }
    }
}
