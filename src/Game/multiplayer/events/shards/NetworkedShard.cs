namespace Vorax.Multiplayer;

/// <summary>
/// A splinter that an event has thrown out. Each machine finds by itself where it is, from how it was thrown; the server says who gets it.
/// </summary>
public sealed class NetworkedShard : NetworkComponent, IShard
{
    private const float Life = 15;

    /// <summary>It blinks before it is gone.</summary>
    private const float SecondsOfBlinking = 4;
    private const float BlinkPeriod = 0.3f;

    /// <summary>Metres at which it flies to somebody, and how long that takes.</summary>
    private const float AttractionRadius = 40;
    private const float SecondsToCollector = 0.6f;
    private const double StepRate = 80;

    /// <summary>Health, or points, for whoever gets it.</summary>
    public float collectAddHealth;
    public int collectAddScore;

    /// <summary>What somebody sees who may have it, and what all others see.</summary>
    public GameObject collectable = null!;
    public GameObject uncollectable = null!;

    private readonly Synced<ShardLaunch> launch;
    private readonly Synced<(NetworkReference By, double At)> catching;

    private ShardLaunch flown;
    private ShardFlight flight;
    private Vector3 place;
    private Vector3 next;
    private long steps;

    /// <summary>Which of its catches has been heard.</summary>
    private double heard;

    public NetworkedShard()
    {
        launch = Sync<ShardLaunch>();
        catching = Sync<(NetworkReference, double)>();
    }

    /// <summary>Somebody draws it in.</summary>
    public bool isGettingCollected => catching.Value.At > 0;

    public bool isFree => IsSpawned && !isGettingCollected;

    private GameEvent? Event => launch.Value.gameEvent.Target?.Get<GameEvent>();

    /// <summary>What is left at the end of the event is nobody's.</summary>
    private bool isContested => Event is { state: GameEventState.Started };

    private double Now => World.Network?.Time ?? 0;

    /// <summary>On the server, before anybody knows of it.</summary>
    internal void Throw(in ShardLaunch thrown) => launch.Set(thrown);

    /// <summary>Where it is in free flight.</summary>
    public Vector3 PlaceAt(double time)
    {
        if (flown != launch.Value)
            Begin(launch);
        double since = Math.Clamp(time - flown.time, 0, Life) * StepRate;
        for (; steps <= since; steps++)
            (place, next) = (next, next + flight.Step(next.Y, (float)(1 / StepRate)));
        return Vector3.Lerp(place, next, (float)(since - steps + 1));
    }

    /// <summary>On the server: somebody has eaten it.</summary>
    public void Kill() => SimplePool.Despawn(Object);

    protected override void OnStartServer() => EntityManager.Instance?.RegisterLoot(this);

    protected override void OnStopServer() => EntityManager.Instance?.UnregisterLoot(this);

    protected override void OnStartClient() => GameEventManager.Instance?.HearShard(this, Now - launch.Value.time);

    protected override void OnFrame()
    {
        if (launch.Value.time <= 0)
            return;
        double now = Now;
        Position = isGettingCollected ? PlaceBefore(now) : PlaceAt(now);
        if (IsServer)
            Decide(now);
        else
            Show(now);
    }

    private void Begin(in ShardLaunch thrown)
    {
        flown = thrown;
        flight = new ShardFlight(thrown.position, thrown.velocity);
        place = next = thrown.position;
        steps = 0;
    }

    // Faster and faster to whoever draws it in.
    private Vector3 PlaceBefore(double now)
    {
        var from = PlaceAt(catching.Value.At);
        float share = (float)Math.Clamp((now - catching.Value.At) / SecondsToCollector, 0, 1);
        return Collector is { } body ? Vector3.Lerp(from, body.Position, share * share) : from;
    }

    private PlayerAvatar? Collector => catching.Value.By.Target?.Get<NetworkedPlayer>()?.avatar;

    private void Decide(double now)
    {
        if (isGettingCollected)
        {
            if (now - catching.Value.At < SecondsToCollector)
                return;
            Reward();
            SimplePool.Despawn(Object);
        }
        else if (now - launch.Value.time > Life || Event is null)
        {
            SimplePool.Despawn(Object);
        }
        else if (isContested && FindCollector() is { } nearest)
        {
            catching.Set((nearest.Identity, now));
        }
    }

    private void Reward()
    {
        if (catching.Value.By.Target?.Get<NetworkedPlayer>() is not { } player || Event is not { } about || !about.Holds(player))
            return;
        about.ParticipantScored(player, collectAddScore);
        if (collectAddHealth > 0)
            player.body?.Heal(collectAddHealth);
    }

    private NetworkedPlayer? FindCollector()
    {
        NetworkedPlayer? best = null;
        float least = AttractionRadius;
        foreach (var participant in Event!.participants)
        {
            if (participant.netIdentity == launch.Value.dropped || participant.netIdentity.Target?.Get<NetworkedPlayer>() is not { body: { isDown: false } body } player)
                continue;
            float distance = Vector3.Distance(body.Position, Position);
            if (distance < least)
                (best, least) = (player, distance);
        }
        return best;
    }

    private void Show(double now)
    {
        var own = EntityManager.Instance?.networkedPlayer;
        bool isOpen = own is not null && isContested && Event!.Holds(own) && launch.Value.dropped != own.Identity;
        Object.LocalScale = new Vector3(isGettingCollected && Collector is { } body ? Pickup.SizeAt(Vector3.Distance(Position, body.Position)) : 1);
        double left = launch.Value.time + Life - now;
        bool isLit = left > SecondsOfBlinking || left % BlinkPeriod > BlinkPeriod / 2;
        collectable.SetActive(isLit && isOpen);
        uncollectable.SetActive(isLit && !isOpen);
        if (!isGettingCollected || heard == catching.Value.At || own is null || catching.Value.By != own.Identity || now - catching.Value.At < SecondsToCollector)
            return;
        heard = catching.Value.At;
        World.Sound.Post("Player_UI_Play_Collect", Object);
    }
}
