namespace Vorax.Scenarios;

/// <summary>Where the weak points, limbs and coils of a giant have been in the last second.</summary>
internal sealed class PartTrack
{
    private const int Kept = 80;

    /// <summary>Of a part that has been shot off: it folds away, and nobody shoots at it.</summary>
    private static readonly Vector3 Fallen = new(float.NaN);

    /// <summary>Turrets have names of their own, one after the other: each keeps its place in the list.</summary>
    private const int MostTurrets = 64;

    private static readonly List<GrappleEnemy> Parts = [];

    private readonly Queue<(double Time, Vector3[] Places)> moments = new(Kept);

    /// <summary>The places of all parts, in the same order on each machine.</summary>
    public static void Collect(GrappleEnemy giant, List<Vector3> places)
    {
        places.Clear();
        if (giant.Get<ObjectTrail>() is { } body)
        {
            foreach (var segment in body.segments)
                places.Add(segment.Position);
            return;
        }
        Parts.Clear();
        giant.Object.GetAllInChildren(Parts, includeInactive: true);
        foreach (var part in Parts)
        {
            if (part != giant)
                places.Add(part.isAlive ? part.Position : Fallen);
        }
        if (giant is DiscoBoss or FactoryBoss)
            CollectTurrets(places);
    }

    private static void CollectTurrets(List<Vector3> places)
    {
        for (int i = 0; i < MostTurrets; i++)
            places.Add(Fallen);
        foreach (var enemy in EntityManager.Instance!.enemies)
        {
            if (enemy is FactoryBossGun { isAlive: true } && enemy.Get<NetworkIdentity>() is { IsSpawned: true } name)
                places[places.Count - 1 - (int)(name.NetId % MostTurrets)] = enemy.Position;
        }
    }

    public void Add(double time, List<Vector3> places)
    {
        if (moments.Count == Kept)
            moments.Dequeue();
        moments.Enqueue((time, [.. places]));
    }

    public void Compare(double time, List<Vector3> shown, Samples errors)
    {
        (double Time, Vector3[] Places)? before = null;
        foreach (var after in moments)
        {
            if (after.Time < time || before is not { } last)
            {
                before = after;
                continue;
            }
            float share = (float)((time - last.Time) / (after.Time - last.Time));
            for (int i = 0; i < shown.Count && i < after.Places.Length && i < last.Places.Length; i++)
            {
                float error = Vector3.Distance(shown[i], Vector3.Lerp(last.Places[i], after.Places[i], share));
                if (!float.IsNaN(error))
                    errors.Add(error);
            }
            return;
        }
    }
}
