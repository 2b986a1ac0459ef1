namespace Vorax.Scenarios;

/// <summary>
/// Somebody in the hub who knows nothing but what he sees and reads there: flies to what shines, says yes to what he is asked, follows the
/// next ring, fights whoever is against him.
/// </summary>
internal sealed class EventGuest
{
    private const float AimedWell = 2.2f;
    private const float FarthestAim = 170;
    private const float LongestWay = 45;
    private const float Arrived = 25;
    private const double BetweenDares = 50;
    private const double SecondsOfDare = 6;

    private readonly GrapplePlayer player;
    private readonly ScriptedActions keys;
    private readonly IPilot legs;
    private readonly Rng chance;
    private readonly float readingTime;
    private readonly float readiness;
    private readonly Rest rest = new();
    private string? seen;
    private string? read;
    private double readSince;
    private Vector3 goal;
    private double goalUntil;

    /// <param name="who">No two are alike.</param>
    /// <param name="isNew">Slower, and he hesitates more often.</param>
    /// <param name="legs">How he gets about; none: by ropes and booster.</param>
    public EventGuest(GrapplePlayer player, ScriptedActions keys, int who, bool isNew, IPilot? legs = null)
    {
        (this.player, this.keys) = (player, keys);
        chance = new Rng(who);
        this.legs = legs ?? new RocketPilot(player, keys, isNew ? 35 : 60);
        readingTime = chance.Range(0.8f, isNew ? 3 : 1.6f);
        readiness = isNew ? 0.75f : 0.9f;
    }

    private static GameEventManager? Events => GameEventManager.Instance;

    private double Now => player.Clock.UnscaledTime;

    /// <summary>Call it once a frame.</summary>
    public void Play()
    {
        Answer();
        if (rest.Takes(player, keys))
            return;
        legs.Goal = ChooseGoal();
        legs.Watched = FindAim();
        legs.Play();
        keys.Hold(PlayerAction.Fire, legs.Watched is not null && legs.AimError < AimedWell ? 1 : 0);
    }

    // A line that names the key is a question.
    private void Answer()
    {
        string? line = Events?.statusLine;
        if (!ReferenceEquals(line, seen))
            Read(seen = line);
        if (read is null || Now - readSince < readingTime)
            return;
        readSince = double.PositiveInfinity;
        if (chance.Chance(readiness))
            keys.Tap(PlayerAction.Answer);
    }

    // The seconds behind it count down; the question stays the same.
    private void Read(string? line)
    {
        string key = player.World.Actions.NameOf(PlayerAction.Answer);
        string? question = line?.Contains($" {key} ", StringComparison.Ordinal) == true ? line[..line.LastIndexOf('(')] : null;
        if (question != read)
            (read, readSince) = (question, Now);
    }

    private Vector3 ChooseGoal()
    {
        switch (Events?.localEvent)
        {
            case RaceGameEvent { own: { isFinished: false } way } race:
                return race.rings[way.passed].Position;
            case FightGameEvent fight:
                return NearestOpponent(fight)?.Position ?? fight.Position;
            case ShardRushGameEvent rush when HubOf(rush) is { } hub:
                return hub.Position + new Vector3(30 * MathF.Sin((float)Now), 20, 30 * MathF.Cos((float)Now * 0.7f));
        }
        if (Now > goalUntil || Vector3.Distance(player.Position, goal) < Arrived)
            LookForSomething();
        return goal;
    }

    private static SpawnHub? HubOf(ShardRushGameEvent rush)
    {
        foreach (var hub in rush.spawnHubs)
        {
            if (hub.holder == rush)
                return hub;
        }
        return null;
    }

    // Rings and beacons that are on shine from afar; he takes one of the nearest.
    private void LookForSomething()
    {
        goalUntil = Now + LongestWay;
        var shining = new List<Vector3>();
        foreach (var made in Events?.gameEvents ?? [])
        {
            if (made is { state: GameEventState.Inactive, eventStartWaypoint: { } ring })
                shining.Add(ring.Position);
        }
        foreach (var hub in Events?.spawnHubs ?? [])
        {
            if (hub is { isOpen: true, spawnState: SpawnHub.SpawnState.WaitingForPlayers or SpawnHub.SpawnState.Active })
                shining.Add(hub.Position);
        }
        if (shining.Count > 0)
            goal = shining.OrderBy(place => Vector3.Distance(place, player.Position)).ElementAt(chance.Range(0, Math.Min(3, shining.Count)));
    }

    private Vector3? FindAim()
    {
        PlayerEntity? target = Events?.localEvent is FightGameEvent fight ? NearestOpponent(fight) : NearestEnemy() ?? FindRival();
        return target is not null && Vector3.Distance(target.Position, player.Position) < FarthestAim && CanSee(target) ? target.Position : null;
    }

    // Now and then he shoots at somebody just to see what happens.
    private PlayerEntity? FindRival() => Now % BetweenDares > BetweenDares - SecondsOfDare && Events is { localEvent: null } ? NearestOpponent(null) : null;

    private RemotePlayer? NearestOpponent(GameEvent? fight)
    {
        RemotePlayer? nearest = null;
        foreach (var body in EntityManager.Instance!.players)
        {
            if (body is RemotePlayer { isAlive: true, isDown: false } other && fight?.Holds(other.player) != false
                && (nearest is null || Vector3.Distance(other.Position, player.Position) < Vector3.Distance(nearest.Position, player.Position)))
                nearest = other;
        }
        return nearest;
    }

    private GrappleEnemy? NearestEnemy()
    {
        GrappleEnemy? nearest = null;
        float least = FarthestAim;
        foreach (var enemy in EntityManager.Instance!.enemies)
        {
            float distance = Vector3.Distance(enemy.Position, player.Position);
            if (enemy.canBeTargeted && distance < least)
                (nearest, least) = (enemy, distance);
        }
        return nearest;
    }

    private bool CanSee(PlayerEntity whom) => !player.World.Physics.Linecast(player.hmdTransform.Position, whom.Position, out _, Gaze.Opaque);
}
