namespace Vorax.Multiplayer;

/// <summary>All grounds of a hub. Whoever dies comes back on the one where he died.</summary>
public sealed class HubGrounds : Singleton<HubGrounds>
{
    /// <summary>Nobody comes back nearer to somebody else.</summary>
    private const float Elbowroom = 5;

    /// <summary>Seconds for which it must be safe there.</summary>
    private const double Respite = 1;

    private const int MostTries = 20;

    /// <summary>Lower, the next rope would end in the ground.</summary>
    private const float LeastHeight = 100;

    private static readonly int SolidMask = Layers.Mask(Layers.Environment, Layers.ArenaBounds);
    private static readonly int OthersMask = Layers.Mask(Layers.Enemy, Layers.EnemyTouch, Layers.Shield);

    private readonly Collider[] touched = new Collider[1];

    public List<HubGround> all { get; } = [];

    /// <summary>The ground whose middle is nearest.</summary>
    public HubGround? At(Vector3 place)
    {
        HubGround? best = null;
        float least = float.PositiveInfinity;
        foreach (var ground in all)
        {
            float distance = Vector3.DistanceSquared(ground.middle, place);
            if (distance >= least)
                continue;
            least = distance;
            best = ground;
        }
        return best;
    }

    /// <summary>Where his event wants him, or any place of the ground that is free. A ground without places sends him to the start.</summary>
    public Pose? ChooseReturn(HubGround? ground, PlayerBody player)
    {
        if (GameEventManager.Instance?.ChooseReturn(player) is { } wanted)
            return wanted;
        if (ground?.whereOneReturns.returnPlaces is not { Count: > 0 } places)
            return (PlayerStartPoint.TakeNext()?.Object ?? Ground.Home?.returnPlace) is { } start ? new Pose(start.Position, start.Rotation) : null;
        return ChooseFree(places, player);
    }

    /// <summary>One that is free and safe; when none is, the one with most room.</summary>
    public Pose ChooseFree(IReadOnlyList<Pose> places, PlayerBody player)
    {
        int first = World.Random.Range(0, places.Count);
        var widest = places[first];
        float most = 0;
        for (int i = 0; i < places.Count; i++)
        {
            var place = places[(first + i) % places.Count];
            float room = RoomAt(place.Position, player);
            if (room >= Elbowroom && IsSafe(place.Position))
                return place;
            if (room <= most)
                continue;
            most = room;
            widest = place;
        }
        return widest;
    }

    /// <summary>A place in the open air so far from another one, in sight of it.</summary>
    /// <param name="suits">Whether it may be there.</param>
    public Pose? FindNear(Vector3 place, float nearest, float farthest, Func<Vector3, bool> suits)
    {
        for (int i = 0; i < MostTries; i++)
        {
            var way = Maths.NormalizeSafely(World.Random.OnUnitSphere with { Y = 0 }) * World.Random.Range(nearest, farthest);
            var found = place + way with { Y = Math.Max(LeastHeight - place.Y, 0) };
            if (suits(found) && World.Physics.OverlapSphere(found, Elbowroom, touched, SolidMask) == 0
                && !World.Physics.Linecast(found, place, out _, SolidMask) && IsSafe(found))
                return new Pose(found, Maths.LookRotation(-way));
        }
        return null;
    }

    private static float RoomAt(Vector3 place, PlayerBody without)
    {
        float room = float.PositiveInfinity;
        foreach (var other in EntityManager.Instance?.players ?? [])
        {
            if (other != without)
                room = Math.Min(room, Vector3.Distance(other.Position, place));
        }
        return room;
    }

    private bool IsSafe(Vector3 place)
    {
        double now = World.Network?.Time ?? Clock.Time;
        return World.Physics.OverlapSphere(place, Elbowroom, touched, OthersMask) == 0
            && EntityManager.Instance?.threats?.Reach(new Way(now, now + Respite, place, place)) != true;
    }

    protected override void Initialize() { }
}
