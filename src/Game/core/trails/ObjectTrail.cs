namespace Vorax;

/// <summary>
/// Gives a moving head a body: segments that follow the very path it has travelled, an even distance apart. They are its
/// children, yet keep to the path however the head turns.
/// </summary>
public sealed partial class ObjectTrail : Component
{
    private const int LeastPositions = 3;

    /// <summary>However many frames there are: a quicker machine must not remember a shorter path.</summary>
    private const float PositionsPerSecond = 72;

    public int segmentCount = 8;

    /// <summary>Segments of a second kind, evenly spread among the others.</summary>
    public int alternateSegmentCount;

    /// <summary>Along the path, also from the head to the first one.</summary>
    public float segmentDistance = 5;
    public int maxPositions = 1000;
    public Template? segmentPrefab;
    public Template? alternateSegmentPrefab;

    private readonly TravelledPath transforms = new();
    private float sinceLastPosition;
    private bool wasActive;

    /// <summary>The nearest to the head first.</summary>
    public List<GameObject> segments { get; } = [];

    public bool isActive { get; set; } = true;

    /// <summary>Share of its length that is out; the rest is drawn into the head.</summary>
    public float shownLength { get; set; } = 1;

    public int totalSegmentCount => segmentCount + alternateSegmentCount;

    public int initialSegmentCount { get; private set; }

    public int initialAlternateSegmentCount { get; private set; }

    /// <param name="resetTransforms">Forgets the path and begins a new one here.</param>
    /// <param name="spawnPrefabs">Gives the old segments back and takes new ones.</param>
    public void Initialize(bool resetTransforms, bool spawnPrefabs)
    {
        if (spawnPrefabs)
            SpawnSegments();
        if (resetTransforms)
        {
            transforms.Clear();
            Record();
        }
        (isActive, shownLength) = (true, 1);
    }

    public void FlashDamage()
    {
        foreach (var segment in segments)
            ColorsOf(segment)?.FlashDamage();
    }

    public void SetSegmentsVulnerable(bool isVulnerable)
    {
        foreach (var segment in segments)
            ColorsOf(segment)?.SetVulnerableState(isVulnerable);
    }

    /// <summary>The colours of all segments that have some.</summary>
    public List<RendererColorManager> GetSegmentRCMs()
    {
        var all = new List<RendererColorManager>(segments.Count);
        foreach (var segment in segments)
        {
            if (ColorsOf(segment) is { } colors)
                all.Add(colors);
        }
        return all;
    }

    /// <summary>The tail's place for -1 and for a segment that is gone; the head's when there is none at all.</summary>
    public Vector3 GetSegmentPosition(int segment)
    {
        if ((uint)segment < (uint)segments.Count && IsMine(segments[segment]))
            return segments[segment].Position;
        for (int i = segments.Count - 1; i >= 0; i--)
        {
            if (IsMine(segments[i]))
                return segments[i].Position;
        }
        return Position;
    }

    /// <summary>How many places describe the path behind the head as far as the body reaches.</summary>
    public int CountPlaces(float step) => (int)(segmentDistance * (totalSegmentCount + 1) / step) + 1;

    /// <summary>The path behind the head, in even steps, for those who have not seen it all.</summary>
    public void DescribePath(float step, Span<Vector3> places)
    {
        var walk = transforms.GoBack();
        for (int i = 0; i < places.Length; i++)
            places[i] = walk.To(i * step).Position;
    }

    /// <summary>Takes over such a path in place of its own. Its steps were that long along its curves, not straight across them.</summary>
    public void RecallPath(ReadOnlySpan<Vector3> places, float step)
    {
        transforms.Clear();
        for (int i = places.Length - 1; i >= 0; i--)
        {
            if (i == places.Length - 1 || places[i] != places[i + 1])
                transforms.Add(places[i], i > 0 ? Maths.LookRotation(places[i - 1] - places[i]) : Rotation, maxPositions, step);
        }
        transforms.Add(Position, Rotation, maxPositions);
    }

    protected override void OnCreate()
    {
        initialSegmentCount = segmentCount;
        initialAlternateSegmentCount = alternateSegmentCount;
        // One that waits in a pool has room for its path before the fight.
        transforms.MakeRoom(Math.Max(maxPositions, 1));
    }

    protected override void OnLateFrame()
    {
        if (TimeManager.timeScale == 0)
            return;
        // Switched off in a frame, the body still follows in that one: it has turned with its head as one piece.
        bool follows = isActive || wasActive;
        wasActive = isActive;
        if (!follows)
            return;
        Record();
        if (transforms.Count >= LeastPositions)
            PlaceSegments();
    }

    protected override void OnDisable()
    {
        StopRoutine(destroySegmentsCoroutine);
        destroySegmentsCoroutine = null;
    }

    protected override void OnDestroy() => DespawnSegments();

    // One that went back to its pool on its own may be part of another body by now.
    private bool IsMine(GameObject segment) => segment.Exists() && segment.Parent == Object;

    private RendererColorManager? ColorsOf(GameObject segment) => IsMine(segment) ? segment.Get<RendererColorManager>() : null;

    // Between two positions that are kept, the last one goes with the head.
    private void Record()
    {
        sinceLastPosition += Clock.DeltaTime;
        if (transforms.Count >= LeastPositions && sinceLastPosition < 1 / PositionsPerSecond)
        {
            transforms.Correct(Position, Rotation);
            return;
        }
        sinceLastPosition = Math.Clamp(sinceLastPosition - 1 / PositionsPerSecond, 0, 1 / PositionsPerSecond);
        transforms.Add(Position, Rotation, maxPositions);
    }

    private void PlaceSegments()
    {
        var walk = transforms.GoBack();
        for (int i = 0; i < segments.Count; i++)
        {
            var (position, rotation) = walk.To(segmentDistance * shownLength * (i + 1));
            if (IsMine(segments[i]))
                segments[i].SetPose(position, rotation);
        }
    }

    private void SpawnSegments()
    {
        DespawnSegments();
        float share = (float)segmentCount / totalSegmentCount;
        float alternateShare = (float)alternateSegmentCount / totalSegmentCount;
        float due = 0;
        float alternateDue = 0;
        for (int i = 0; i < totalSegmentCount; i++)
        {
            due += share;
            alternateDue += alternateShare;
            bool isPlain = due > alternateDue;
            if (isPlain)
                due--;
            else
                alternateDue--;
            if ((isPlain ? segmentPrefab : alternateSegmentPrefab) is { } prefab)
                segments.Add(SpawnBelow(prefab, Object, Position));
        }
    }

    private void DespawnSegments()
    {
        foreach (var segment in segments)
        {
            if (IsMine(segment))
                SimplePool.Despawn(segment);
        }
        segments.Clear();
    }

    private static GameObject SpawnBelow(Template prefab, GameObject parent, Vector3 position)
    {
        var spawned = SimplePool.Spawn(prefab, position, Quaternion.Identity);
        spawned.SetParent(parent);
        spawned.LocalScale = prefab.Specimen.LocalScale;
        return spawned;
    }
}
