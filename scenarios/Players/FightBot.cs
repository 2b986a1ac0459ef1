namespace Vorax.Scenarios;

/// <summary>
/// Swings about the arena and shoots at the nearest enemy on the way, with the eye and the hand of somebody who plays for
/// the second time.
/// </summary>
public sealed class FightBot
{
    private const float AimedWell = 2.5f;

    private const float Orbit = 90;
    private const float OrbitTurn = 0.35f;

    /// <summary>With less health than this it fetches more where there is some.</summary>
    public const float Hurt = 7.5f;

    /// <summary>Seconds behind a wall after which it turns to somebody whom it can see.</summary>
    private const float WaitsForHidden = 1.5f;

    private static readonly List<HealthPickup> Waiting = [];

    private readonly GrapplePlayer player;
    private readonly ScriptedActions keys;
    private readonly SwingBot legs;
    private GrappleEnemy? target;
    private float reaction;
    private float hidden;
    private float angle;
    private Vector3 seenAt;

    public FightBot(GrapplePlayer player, ScriptedActions keys)
    {
        this.player = player;
        this.keys = keys;
        legs = new SwingBot(player, keys);
    }

    /// <summary>Aims fast and well.</summary>
    public static FightBot Expert(GrapplePlayer player, ScriptedActions keys) =>
        new(player, keys) { WantedSpeed = 85, Wobble = 0.012f, SecondsBeforeSwitch = 0.2f };

    /// <summary>Pulls while it is slower than this.</summary>
    public float WantedSpeed
    {
        get => legs.WantedSpeed;
        set => legs.WantedSpeed = value;
    }

    /// <summary>Metres beside the target for each metre of distance.</summary>
    public float Wobble { get; init; } = 0.03f;

    public float SecondsBeforeSwitch { get; init; } = 0.35f;

    /// <summary>Metres a second of its bullets, for who aims ahead of whoever flies by; 0: straight at him.</summary>
    public float BulletSpeed { get; init; }

    /// <summary>Off: it only swings.</summary>
    public bool Shoots { get; set; } = true;

    /// <summary>Whom it shoots at.</summary>
    public Predicate<GrappleEnemy> IsTarget { get; set; } = static enemy => enemy.canBeTargeted;

    /// <summary>Where it wants to get; none: round and round.</summary>
    public Vector3? Goal { get; set; }

    /// <summary>Hooked before any other as soon as a rope can reach it.</summary>
    public HookPoint? Wanted
    {
        get => legs.Wanted;
        set => legs.Wanted = value;
    }

    /// <summary>Where it stays, however fast it is.</summary>
    public Bounds? Home { set => legs.Home = value; }

    /// <summary>Sees which hook points are charged, and keeps off them.</summary>
    public bool ShunsElectricity { set => legs.ShunsElectricity = value; }

    /// <summary>Call it once a frame.</summary>
    public void Play()
    {
        var fight = SpawnManager.Instance?.spawnBounds ?? new Bounds(Vector3.Zero, new Vector3(2 * Orbit));
        // In a street it flies up and down.
        var round = Vector3.Min(fight.Size / 2, new Vector3(Orbit));
        angle += player.Clock.DeltaTime * OrbitTurn;
        legs.Goal = Goal ?? fight.Center + new Vector3(MathF.Cos(angle) * round.X, 25, MathF.Sin(angle) * round.Z);
        if (player.health < Hurt && HealthNear(player) is { } health)
            legs.Goal = health.Position;
        legs.Watched = Shoots ? FindAim() : null;
        legs.Play();
        bool fires = legs.Watched is not null && player.isHooked && legs.AimError < AimedWell;
        Pull(PlayerAction.FireLeft, player.handLeft, fires);
        Pull(PlayerAction.FireRight, player.handRight, fires);
    }

    private void Pull(PlayerAction trigger, PlayerHand hand, bool fires)
    {
        // Each missile wants a pull of its own.
        bool letsGo = hand.activeGrappleGun is MissileLauncher launcher && (!launcher.projectilesCooledDown || player.World.Actions[trigger].Held);
        if (fires && !letsGo)
            keys.Hold(trigger);
        else
            keys.Release(trigger);
    }

    /// <summary>The nearest that waits in the air.</summary>
    public static HealthPickup? HealthNear(GrapplePlayer player)
    {
        // Fights are measured while it looks.
        Waiting.Clear();
        player.World.FindAll(Waiting);
        HealthPickup? nearest = null;
        foreach (var pickup in Waiting)
        {
            if (nearest is null || Vector3.DistanceSquared(pickup.Position, player.Position) < Vector3.DistanceSquared(nearest.Position, player.Position))
                nearest = pickup;
        }
        Waiting.Clear();
        return nearest;
    }

    public void Stop()
    {
        legs.LetGo();
        keys.ReleaseAll();
    }

    private Vector3? FindAim()
    {
        hidden = target.Exists() && !CanSee(target) ? hidden + player.Clock.DeltaTime : 0;
        if (!target.Exists() || !IsTarget(target) || hidden > WaitsForHidden)
        {
            target = Nearest();
            reaction = SecondsBeforeSwitch;
            seenAt = target?.Position ?? default;
        }
        reaction -= player.Clock.DeltaTime;
        if (target is null || reaction > 0)
            return null;
        float time = (float)player.Clock.Time;
        var error = new Vector3(MathF.Sin(time * 2.3f), MathF.Sin(time * 3.1f + 1), MathF.Sin(time * 1.7f + 2));
        float distance = Vector3.Distance(player.Position, target.Position);
        return target.Position + Lead(target.Position, distance) + error * (Wobble * distance);
    }

    private Vector3 Lead(Vector3 place, float distance)
    {
        var step = place - seenAt;
        seenAt = place;
        return BulletSpeed > 0 ? step / player.Clock.DeltaTime * (distance / BulletSpeed) : Vector3.Zero;
    }

    private GrappleEnemy? Nearest()
    {
        GrappleEnemy? nearest = null;
        float least = float.PositiveInfinity;
        foreach (var enemy in EntityManager.Instance!.enemies)
        {
            float distance = Vector3.DistanceSquared(enemy.Position, player.Position);
            if (distance >= least || !IsTarget(enemy) || (hidden > WaitsForHidden && !CanSee(enemy)))
                continue;
            least = distance;
            nearest = enemy;
        }
        return nearest;
    }

    private bool CanSee(GrappleEnemy enemy) =>
        !player.World.Physics.Linecast(player.hmdTransform.Position, enemy.Position, out _, Layers.Mask(Layers.Environment));
}
