namespace Vorax;

// The body goes piece by piece, the tail first.
public sealed partial class ObjectTrail
{
    public float segmentDestructionDelay = 0.1f;

    /// <summary>Off: the explosion takes the segment away when it is done.</summary>
    public bool destroySegmentGameObjects = true;
    public bool useSegmentExplosionPrefabForHead;

    /// <summary>Seconds from the last explosion until the end is told.</summary>
    public float segmentDestructionDuration;
    public Template? segmentExplosionPrefab;

    private Routine? destroySegmentsCoroutine;

    // Kept, so that no segment that bursts makes it anew.
    private Action<GameObject>? removeSegment;

    /// <summary>Raised once for each segment.</summary>
    public AuthoredEvent onSegmentDestroyed { get; } = new();

    /// <summary>Ignored while the body is being destroyed already.</summary>
    public void DestroySegments(Action? onCompleteCallback)
    {
        if (destroySegmentsCoroutine is not { IsRunning: true })
            destroySegmentsCoroutine = StartRoutine(DoDestroySegments(onCompleteCallback));
    }

    private IEnumerator<Wait> DoDestroySegments(Action? onCompleteCallback)
    {
        // Explosions take segments out of the list in their own time.
        var doomed = segments.ToArray();
        for (int i = doomed.Length - 1; i >= 0; i--)
        {
            if (!segments.Contains(doomed[i]))
                continue;
            DestroySegment(doomed[i]);
            yield return Wait.Seconds(segmentDestructionDelay);
        }
        if (useSegmentExplosionPrefabForHead && segmentExplosionPrefab is not null)
            Explode(segmentExplosionPrefab, Object, Object, Object.GetInParents<RendererColorManager>());
        if (segmentDestructionDuration > 0)
            yield return Wait.Seconds(segmentDestructionDuration);
        destroySegmentsCoroutine = null;
        onCompleteCallback?.Invoke();
    }

    private void DestroySegment(GameObject segment)
    {
        bool isHere = IsMine(segment);
        if (isHere && segmentExplosionPrefab is not null)
            Explode(segmentExplosionPrefab, segment, destroySegmentGameObjects ? null : segment, ColorsOf(segment));
        if (destroySegmentGameObjects || !isHere)
            Remove(segment);
        onSegmentDestroyed.Raise();
    }

    private void Explode(Template prefab, GameObject at, GameObject? parent, RendererColorManager? colors)
    {
        var explosion = SimplePool.Spawn(prefab, at.Position, Quaternion.Identity);
        if (explosion.Get<ISegmentExplosion>() is { } death)
        {
            death.rendererColorManager = colors;
            death.segmentDestroyedCallback = at == Object ? null : removeSegment ??= Remove;
            death.segment = at;
        }
        if (parent is not null)
            explosion.SetParent(parent);
        explosion.LocalScale = prefab.Specimen.LocalScale;
    }

    private void Remove(GameObject segment)
    {
        // What a server has spawned it takes back itself.
        if (segments.Remove(segment) && IsMine(segment) && (IsDecidedHere || segment.Get<NetworkIdentity>() is null))
            SimplePool.Despawn(segment);
    }
}
