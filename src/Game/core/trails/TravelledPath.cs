namespace Vorax;

/// <summary>The last poses of something that moves, and where it was so many metres ago.</summary>
internal sealed class TravelledPath
{
    private ObjectTransform[] poses = [];
    private int newest;

    public int Count { get; private set; }

    public void Clear() => Count = 0;

    /// <summary>Adds a pose; the oldest goes when there are more than <paramref name="most"/>.</summary>
    /// <param name="way">Metres from the last one; none: straight.</param>
    public void Add(Vector3 position, Quaternion rotation, int most, float? way = null)
    {
        most = Math.Max(most, 1);
        if (poses.Length != most)
            MakeRoom(most);
        float distance = Count > 0 ? way ?? Vector3.Distance(position, poses[newest].position) : 0;
        newest = (newest + 1) % most;
        poses[newest] = new ObjectTransform(position, rotation, distance);
        Count = Math.Min(Count + 1, most);
    }

    /// <summary>Moves the newest pose.</summary>
    public void Correct(Vector3 position, Quaternion rotation)
    {
        float distance = Count > 1 ? Vector3.Distance(position, At(1).position) : 0;
        poses[newest] = new ObjectTransform(position, rotation, distance);
    }

    /// <summary>Begins a walk from the newest pose back.</summary>
    public Walk GoBack() => new(this);

    private ref readonly ObjectTransform At(int fromNewest) => ref poses[(newest - fromNewest + poses.Length) % poses.Length];

    /// <summary>Keeps what fits.</summary>
    public void MakeRoom(int size)
    {
        var kept = new ObjectTransform[size];
        int count = Math.Min(Count, size);
        for (int i = 0; i < count; i++)
            kept[count - 1 - i] = At(i);
        poses = kept;
        Count = count;
        newest = Math.Max(count - 1, 0);
    }

    /// <summary>Finds places farther and farther back, without going any part of the way twice.</summary>
    public ref struct Walk(TravelledPath path)
    {
        private int index;
        private float behind;

        /// <summary>The pose at a distance along the path, or the oldest when it is not that long.</summary>
        public (Vector3 Position, Quaternion Rotation) To(float distance)
        {
            for (; index < path.Count - 1; index++)
            {
                ref readonly var near = ref path.At(index);
                if (distance <= behind + near.distance)
                {
                    ref readonly var far = ref path.At(index + 1);
                    float share = near.distance > 0 ? Math.Clamp((distance - behind) / near.distance, 0, 1) : 0;
                    return (Vector3.Lerp(near.position, far.position, share), Quaternion.Lerp(near.rotation, far.rotation, share));
                }
                behind += near.distance;
            }
            ref readonly var oldest = ref path.At(path.Count - 1);
            return (oldest.position, oldest.rotation);
        }
    }
}
