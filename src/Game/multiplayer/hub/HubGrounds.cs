namespace Vorax.Multiplayer;

/// <summary>All grounds of a hub. Whoever dies comes back on the one where he died.</summary>
public sealed class HubGrounds : Singleton<HubGrounds>
{
    /// <summary>Nobody comes back nearer to somebody else.</summary>
    private const float Elbowroom = 5;

    /// <summary>Seconds for which it must be safe there.</summary>
    private const double Respite = 1;

    private const int MostTries = 20;

    /// <summary>Two who are nearer to each other see nothing else.</summary>
    private const float Bodyroom = 2;

    /// <summary>Metres to where somebody is put for whom there is no room: the first, and how much farther each next one is.</summary>
    private const float Aside = 6;
    private const float FartherAside = 0.5f;
    private const float DegreesBetween = 137.5f;

    /// <summary>Metres from which nobody is hit.</summary>
    private const float FarthestShot = 300;

    /// <summary>So many times as far is whoever has a wall before him.</summary>
    private const float Cover = 1.6f;
    private const float LeastLuck = 0.9f;

    /// <summary>Whoever has killed him, or was killed by him, counts as so much nearer.</summary>
    private const float Grudge = 0.4f;

    /// <summary>Seconds until whoever is sent somewhere is seen there.</summary>
    private const double LongestWay = 1.5;

    /// <summary>Lower, the next rope would end in the ground.</summary>
    private const float LeastHeight = 100;

    private static readonly int SolidMask = Layers.Mask(Layers.Environment, Layers.ArenaBounds);
    private static readonly int OthersMask = Layers.Mask(Layers.Enemy, Layers.EnemyTouch, Layers.Shield);

    private readonly Collider[] touched = new Collider[1];

    /// <summary>Who is on his way where.</summary>
    private readonly List<(PlayerBody Who, Vector3 Place, double Until)> taken = [];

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
            return Take(wanted, player);
        if (ground?.whereOneReturns.returnPlaces is not { Count: > 0 } places)
            return ChooseStart(player);
        return ground.whereOneReturns.isBattleground ? ChooseFar(places, player) : ChooseFree(places, player);
    }

    /// <summary>Where whoever joins begins.</summary>
    public Pose? ChooseStart(PlayerBody player) =>
        (PlayerStartPoint.TakeNext(player)?.Object ?? Ground.home?.returnPlace) is { } start ? Take(new Pose(start.Position, start.Rotation), player) : null;

    /// <summary>Whether somebody can be put there without being in anybody else.</summary>
    public bool HasRoom(Vector3 place, PlayerBody? player) => RoomAt(place, player) >= Bodyroom;

    /// <summary>He goes there, or beside it where somebody else is or will be at once: two who fall together do not come back in each other.</summary>
    public Pose Take(in Pose place, PlayerBody player)
    {
        var free = place with { Position = StepAside(place.Position, player) };
        taken.RemoveAll(given => given.Who == player || given.Until < Clock.UnscaledTime);
        taken.Add((player, free.Position, Clock.UnscaledTime + LongestWay));
        return free;
    }

    /// <summary>One from which all others are far, or out of sight: nobody is shot as soon as he is back.</summary>
    public Pose ChooseFar(IReadOnlyList<Pose> places, PlayerBody player)
    {
        var best = places[0];
        float most = float.NegativeInfinity;
        foreach (var place in places)
        {
            // Whoever has watched him come back knows nothing of the next time.
            float room = PeaceAt(place.Position, player) * World.Random.Range(LeastLuck, 1);
            if (room <= most)
                continue;
            most = room;
            best = place;
        }
        return Take(best, player);
    }

    private static bool HaveMet(RemotePlayer? one, RemotePlayer? other) =>
        one is not null && other is not null && (one.killer == other || other.killer == one);

    private Vector3 StepAside(Vector3 place, PlayerBody player)
    {
        var toHead = new Vector3(0, GrapplePlayer.BodyHeight, 0);
        for (int i = 0; i < MostTries && !HasRoom(place, player); i++)
        {
            var (sin, cos) = MathF.SinCos(i * DegreesBetween * Maths.DegreesToRadians);
            var beside = place + new Vector3(cos, 0, sin) * (Aside + i * FartherAside);
            if (HasRoom(beside, player) && World.Physics.OverlapSphere(beside + toHead, GrapplePlayer.BodyHeight / 2, touched, SolidMask) == 0
                && !World.Physics.Linecast(place + toHead, beside + toHead, out _, SolidMask))
                return beside;
        }
        return place;
    }

    private Vector3 PlaceOf(PlayerBody player)
    {
        foreach (var (who, place, until) in taken)
        {
            if (who == player && until >= Clock.UnscaledTime)
                return place;
        }
        return player.Position;
    }

    private float PeaceAt(Vector3 place, PlayerBody without)
    {
        float least = FarthestShot;
        foreach (var other in EntityManager.Instance?.players ?? [])
        {
            if (other == without)
                continue;
            var there = PlaceOf(other);
            float distance = Vector3.Distance(there, place);
            if (HaveMet(without as RemotePlayer, other as RemotePlayer))
                distance *= Grudge;
            bool isHidden = distance < least && World.Physics.Linecast(there, place, out _, SolidMask);
            least = Math.Min(least, isHidden ? distance * Cover : distance);
        }
        return least;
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
                return Take(place, player);
            if (room <= most)
                continue;
            most = room;
            widest = place;
        }
        return Take(widest, player);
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

    private float RoomAt(Vector3 place, PlayerBody? without)
    {
        float room = float.PositiveInfinity;
        foreach (var other in EntityManager.Instance?.players ?? [])
        {
            if (other != without)
                room = Math.Min(room, Vector3.Distance(PlaceOf(other), place));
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
