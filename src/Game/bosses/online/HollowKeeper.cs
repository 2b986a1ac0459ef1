namespace Vorax.Bosses;

/// <summary>
/// On a server: brings players into the hollow and out of it again, each by himself. Whoever is down there while nobody may be, or has got
/// lost on the way, is brought back, whatever has become of the giant.
/// </summary>
public sealed class HollowKeeper : Singleton<HollowKeeper>
{
    /// <summary>Seconds until his own machine has brought him there and says so.</summary>
    private const double SecondsOnTheWay = 1.2;

    /// <summary>Metres a second with which one arrives.</summary>
    private const float ArrivalSpeed = 20;

    /// <summary>Fast enough to be thrown to the lanterns above.</summary>
    private const float SpitSpeed = 78;
    private const float SpitAside = 9;

    /// <summary>Many come at once: each has a place about the middle of the gate.</summary>
    private const float Elbowroom = 7;
    private const float DegreesBetween = 137.5f;

    /// <summary>Metres from the way back at which it takes somebody.</summary>
    private const float Reach = 15;

    private readonly List<(PlayerBody Who, double Until, bool IsGoingIn)> underWay = [];
    private int warps;

    public HollowGround ground = null!;

    /// <summary>Where one arrives, and the direction in which one flies then.</summary>
    public Pose arrival;

    /// <summary>Where it throws them up.</summary>
    public Vector3 exit;

    public Vector3 wayBack;

    /// <summary>How many are in there, or on their way.</summary>
    public int visitors { get; private set; }

    /// <summary>Whether somebody in the bowl has yet to come in, if only when he has come back to life.</summary>
    public bool expectsOthers
    {
        get
        {
            foreach (var player in EntityManager.Instance?.players ?? [])
            {
                if (player.Position.Y >= HollowGround.Deep && FindUnderWay(player) is null && ground.above.Holds(player))
                    return true;
            }
            return false;
        }
    }

    /// <summary>Takes in whoever is in that upright whirl.</summary>
    /// <returns>Whether somebody was.</returns>
    public bool TakeIn(Vector3 foot, float radius, float height)
    {
        bool hasTaken = false;
        foreach (var player in EntityManager.Instance?.players ?? [])
        {
            var away = player.Position - foot;
            if (away.Y < 0 || away.Y > height || new Vector2(away.X, away.Z).LengthSquared() > radius * radius || !MayWarp(player))
                continue;
            var beside = Vector3.Transform(NextDirection() * Elbowroom, arrival.Rotation);
            Warp(player, arrival with { Position = arrival.Position + beside }, Vector3.Transform(Vector3.UnitZ, arrival.Rotation) * ArrivalSpeed, isGoingIn: true);
            hasTaken = true;
        }
        return hasTaken;
    }

    /// <summary>From now on nobody may be there.</summary>
    public void Close()
    {
        ground.isOpen = false;
        underWay.Clear();
        OnFrame();
    }

    protected override void Initialize() { }

    protected override void OnFrame()
    {
        double now = World.Network?.Time ?? 0;
        for (int i = underWay.Count - 1; i >= 0; i--)
        {
            if (underWay[i].Until <= now || !underWay[i].Who.Exists())
                underWay.RemoveAt(i);
        }
        visitors = 0;
        foreach (var player in EntityManager.Instance?.players ?? [])
        {
            if (FindUnderWay(player) is { } isGoingIn)
                visitors += isGoingIn ? 1 : 0;
            else if (player.Position.Y < HollowGround.Deep)
                Watch(player);
        }
    }

    private void Watch(PlayerBody player)
    {
        bool mayStay = ground.isOpen && ground.Holds(player) && !player.isAside;
        if (!mayStay || Vector3.Distance(player.Position, wayBack) < Reach)
            SpitOut(player);
        else
            visitors++;
    }

    private void SpitOut(PlayerBody player)
    {
        if (!MayWarp(player))
            return;
        var aside = NextDirection();
        var outwards = new Vector3(aside.X, 0, aside.Y);
        Warp(player, new Pose(exit + outwards * Elbowroom, player.Rotation), new Vector3(0, SpitSpeed, 0) + outwards * SpitAside, isGoingIn: false);
    }

    // Whoever is down comes back by himself.
    private bool MayWarp(PlayerBody player) => player is RemotePlayer { isAlive: true, isDown: false, isAside: false } && FindUnderWay(player) is null;

    private void Warp(PlayerBody player, in Pose place, Vector3 velocity, bool isGoingIn)
    {
        underWay.Add((player, (World.Network?.Time ?? 0) + SecondsOnTheWay, isGoingIn));
        visitors += isGoingIn ? 1 : 0;
        player.Warp(place, velocity);
    }

    private bool? FindUnderWay(PlayerBody player)
    {
        foreach (var (who, _, isGoingIn) in underWay)
        {
            if (who == player)
                return isGoingIn;
        }
        return null;
    }

    private Vector3 NextDirection()
    {
        var (sin, cos) = MathF.SinCos(warps++ * DegreesBetween * Maths.DegreesToRadians);
        return new Vector3(cos, sin, 0);
    }
}
