using Vorax.Content.Arenas;

namespace Vorax.Scenarios;

// What a guest sees of each event, from the first ring to the results.
public sealed partial class EventsScenario
{
    private const int Company = 7;
    private const float RoundTripShown = 0.08f;
    private const float LongestTake = 70;
    private const float PilotSpeed = 60;

    /// <summary>Metres between two who look at the same; nobody draws shards in from there.</summary>
    private const float Apart = 55;

    private static readonly Vector3 Beside = new(-17, 5, -15);

    private static readonly Vector3 Landing = new(0, FiveWorldsLayout.DeckHeight + 1.4f, -351);

    /// <summary>Free air over the bowl.</summary>
    private static readonly Vector3 Stage = new(0, 190, -60);

    private readonly Dictionary<World, Func<GrapplePlayer, ScriptedActions, Action>> roles = [];
    private Bench? stage;
    private GameObject eye = null!;

    public override void Finish() => stage?.Dispose();

    private static GameEventManager Events => GameEventManager.Instance!;

    private static SpawnHub HubBeforeArches =>
        Events.spawnHubs.MinBy(static hub => Vector3.Distance(hub.Position, FiveWorldsLayout.Beacons[0].Place))!;

    private GrapplePlayer Rig => EntityManager.Instance!.player!;

    private IReadOnlyList<Machine> Others => stage!.Clients;

    // Eight machines: who looks is the last.
    private void BuildStage()
    {
        stage = new Bench(World.Random.Range(0, int.MaxValue));
        stage.Accompany(World, RoundTripShown, 0);
        for (int i = 0; i < Company; i++)
            stage.Add(RoundTripShown, 0);
    }

    private IEnumerator<Wait> TakePictures()
    {
        yield return Wait.Run(stage!.Gather(World));
        yield return Wait.RealSeconds(1.5f);
        foreach (var (world, keys) in Others.Select(static client => (client.World, client.Keys)).Append((World, Player)))
        {
            using var turn = world.Enter();
            EntityManager.Instance!.player!.Get<Hints>()!.Enabled = false;
            Machine.Play(world, keys, (rig, hands) => new Actor(rig, hands, roles).Play);
        }
        eye = World.Create("Camera");
        eye.Add<Camera>().Priority = -1;
        if (Only is null or "race")
            yield return Wait.Run(ShowRace());
        if (Only is null or "beacon")
            yield return Wait.Run(ShowBeacon());
        if (Only is null or "rush")
            yield return Wait.Run(ShowRush());
        if (Only is null or "duel")
            yield return Wait.Run(ShowDuel());
        eye.Destroy();
    }

    private IEnumerator<Wait> ShowRace()
    {
        yield return Wait.Run(Look("from the landing", Landing, new Vector3(0, 120, 0)));
        var race = Find<RaceGameEvent>(World);
        var ring = race.eventStartWaypoint!;
        PlayerPlace.Put(World, ring.Position - ring.Object.Forward * 75, ring.Position);
        yield return Wait.RealSeconds(0.8f);
        Mark("start ring");
        yield return Wait.Frame;
        Rig.StartPlayerWithVelocity(ring.Object.Forward * 60);
        yield return Wait.RealSeconds(1.5f);
        Mark("offer");
        yield return Wait.Frame;
        race.Offer();
        yield return Wait.Run(Until(() => race.state == GameEventState.Inviting));
        yield return Wait.RealSeconds(0.7f);
        Mark("invitation", Others[0].World);
        yield return Wait.Frame;
        AcceptAll<RaceGameEvent>();
        for (int i = 0; i <= Company; i++)
        {
            float speed = PilotSpeed - 0.7f * i;
            roles[i < Company ? Others[i].World : World] = (rig, keys) => Fly(rig, keys, speed);
        }
        yield return Wait.Run(Until(() => race.state == GameEventState.Ready));
        yield return Wait.RealSeconds(1.2f);
        Mark("countdown");
        yield return Wait.Frame;
        var places = race.raceGameEventDefinition.startPlaces;
        var first = race.rings[0].Position;
        var back = Maths.NormalizeSafely(places[5].Position - first);
        yield return Wait.Run(Look("eight at the start", places[5].Position + back * 34 + new Vector3(0, 9, 0), first));
        yield return Wait.Run(Until(() => race.own is { passed: >= 3 }));
        yield return Wait.RealSeconds(1.2f);
        Mark("in the race");
        yield return Wait.Frame;
        var next = race.rings[race.own!.passed + 1];
        yield return Wait.Run(Until(() => EntityManager.Instance!.players.Count(body => Vector3.Distance(body.Position, next.Position) < 50) > 3));
        yield return Wait.Run(Look("racers at a ring", next.Position + next.Object.Forward * 62 + new Vector3(0, 12, 0), next.Position));
        yield return Wait.Run(Until(() => race.state == GameEventState.Ended));
        roles.Clear();
        PlayerPlace.Put(World, Stage, new Vector3(0, 190, 100));
        yield return Wait.RealSeconds(0.6f);
        Mark("race results");
        yield return Wait.Frame;
        yield return Wait.Run(Until(() => race.state == GameEventState.Inactive));
    }

    // Along the rings, with his eyes on the next one.
    private static Action Fly(GrapplePlayer rig, ScriptedActions keys, float speed)
    {
        var pilot = new RacePilot(rig, speed, cuts: false);
        var gaze = new Gaze(rig, keys, degreesPerSecond: 400);
        return () =>
        {
            pilot.Play();
            if (Events.localEvent is RaceGameEvent { own: { isFinished: false } way } race)
                gaze.LookAt(race.rings[way.passed].Position);
        };
    }

    private IEnumerator<Wait> ShowBeacon()
    {
        var hub = HubBeforeArches;
        var from = hub.Position + new Vector3(-30, 18, 105);
        PlayerPlace.Put(World, Stage, hub.Position);
        yield return Wait.Run(Until(() => hub.spawnState == SpawnHub.SpawnState.WaitingForPlayers));
        yield return Wait.Run(Look("beacon waits", from, hub.Position));
        for (int i = 0; i < Company; i++)
        {
            PlayerPlace.Put(Others[i].World, hub.Position + Compass.At(i * 50, 60, 20), hub.Position);
            roles[Others[i].World] = (rig, keys) => new FightBot(rig, keys) { Goal = hub.Position }.Play;
        }
        yield return Wait.Run(Until(() => hub.enemyCount > 3));
        yield return Wait.RealSeconds(2.5f);
        yield return Wait.Run(Look("beacon is fought for", from, hub.Position));
        PlayerPlace.Put(World, hub.Position + new Vector3(-15, 8, 65), hub.Position);
        yield return Wait.RealSeconds(1);
        Mark("in the fight");
        yield return Wait.Frame;
        using (stage!.Server.World.Enter())
            HubBeforeArches.EndSpawning();
        yield return Wait.Run(Until(() => hub.spawnState == SpawnHub.SpawnState.Complete));
        yield return Wait.RealSeconds(0.4f);
        yield return Wait.Run(Look("beacon is won", from, hub.Position));
        roles.Clear();
    }

    private IEnumerator<Wait> ShowRush()
    {
        var rush = Find<ShardRushGameEvent>(World);
        rush.Offer();
        yield return Wait.Run(Until(() => rush.state == GameEventState.Inviting));
        yield return Wait.RealSeconds(0.7f);
        AcceptAll<ShardRushGameEvent>();
        yield return Wait.Run(Until(() => rush.state == GameEventState.Started));
        yield return Wait.RealSeconds(1);
        Mark("rush begins");
        yield return Wait.Frame;
        var middle = Stage + new Vector3(0, 0, Apart);
        foreach (var client in Others)
            PlayerPlace.Put(client.World, Stage + new Vector3(0, -40, -90), middle);
        PlayerPlace.Put(World, Stage, middle);
        PlayerPlace.Put(Others[0].World, Stage + new Vector3(3, 0, -3), middle);
        yield return Wait.RealSeconds(0.5f);
        uint loser = IdOf(Others[0]);
        using (stage!.Server.World.Enter())
            Events.DropShards(Find<ShardRushGameEvent>(stage.Server.World), middle, World.Current.Network!.Find(loser), 14, 1, 0, GameEventManager.ShardType.Score);
        yield return Wait.RealSeconds(0.3f);
        GameObject loserEye;
        using (Others[0].World.Enter())
        {
            GameSettingsManager.hudActive = false;
            loserEye = Others[0].World.Create("Camera");
            loserEye.Add<Camera>().Priority = 10;
            loserEye.Position = middle + Beside;
            loserEye.LookAt(middle);
        }
        yield return Wait.Run(Look("shards for all others", middle + Beside, middle));
        Mark("shards for who lost them", Others[0].World);
        yield return Wait.Frame;
        loserEye.Destroy();
        yield return Wait.Run(End<ShardRushGameEvent>("rush results"));
    }

    private IEnumerator<Wait> ShowDuel()
    {
        var rival = Others[0];
        PlayerPlace.Put(World, Stage, Stage + new Vector3(0, 0, 30));
        PlayerPlace.Put(rival.World, Stage + new Vector3(0, 2, 30), Stage);
        yield return Wait.RealSeconds(0.7f);
        roles[rival.World] = (rig, keys) =>
        {
            var gaze = new Gaze(rig, keys, degreesPerSecond: 900);
            return () => keys.Hold(PlayerAction.Fire, gaze.LookAt(Stage + new Vector3(0, 1, 0)) < 1 ? 1 : 0);
        };
        yield return Wait.Run(Until(static () => Events.gameEvents.OfType<DuelGameEvent>().Any()));
        yield return Wait.RealSeconds(0.7f);
        Mark("challenge");
        yield return Wait.Frame;
        Events.gameEvents.OfType<DuelGameEvent>().Single().Accept();
        yield return Wait.Run(Until(static () => Events.localEvent is DuelGameEvent { state: GameEventState.Started }));
        yield return Wait.RealSeconds(0.5f);
        Mark("duel");
        yield return Wait.Frame;
        yield return Wait.Run(Until(() => Find<DuelGameEvent>(World).participants.Any(static one => one.score > 0)));
        yield return Wait.RealSeconds(4);
        yield return Wait.Run(End<DuelGameEvent>("duel results"));
    }

    private IEnumerator<Wait> End<T>(string moment) where T : GameEvent
    {
        Find<T>(stage!.Server.World).timeoutTime = 1;
        yield return Wait.Run(Until(() => Find<T>(World).state == GameEventState.Ended));
        roles.Clear();
        yield return Wait.RealSeconds(0.6f);
        Mark(moment);
        yield return Wait.Frame;
    }

    private void AcceptAll<T>() where T : GameEvent
    {
        foreach (var client in Others)
        {
            using var turn = client.World.Enter();
            Find<T>(client.World).Accept();
        }
    }

    private IEnumerator<Wait> Look(string moment, Vector3 from, Vector3 at)
    {
        eye.Get<Camera>()!.Priority = 10;
        GameSettingsManager.hudActive = false;
        eye.Position = from;
        eye.LookAt(at);
        yield return Wait.RealSeconds(0.4f);
        Mark(moment);
        yield return Wait.Frame;
        eye.Get<Camera>()!.Priority = -1;
        GameSettingsManager.hudActive = true;
    }

    private IEnumerator<Wait> Until(Func<bool> condition)
    {
        for (double end = World.Clock.UnscaledTime + LongestTake; !condition() && World.Clock.UnscaledTime < end;)
            yield return Wait.Frame;
    }

    /// <summary>Does what its role says, and nothing without one.</summary>
    private sealed class Actor(GrapplePlayer rig, ScriptedActions keys, Dictionary<World, Func<GrapplePlayer, ScriptedActions, Action>> roles)
    {
        private Func<GrapplePlayer, ScriptedActions, Action>? role;
        private Action? play;

        public void Play()
        {
            var next = roles.GetValueOrDefault(rig.World);
            if (role != next)
            {
                keys.ReleaseAll();
                play = next?.Invoke(rig, keys);
            }
            role = next;
            play?.Invoke();
        }
    }
}
