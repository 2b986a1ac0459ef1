using Vorax.Content.Arenas;

namespace Vorax.Scenarios;

// What a guest sees of each event, from the first ring to the results.
public sealed partial class EventsScenario
{
    private const int Company = 7;
    private const float RoundTripShown = 0.08f;
    private const float LongestTake = 60;
    private const float PilotSpeed = 60;

    private static readonly Vector3 Landing = new(0, FiveWorldsLayout.DeckHeight + 1.4f, -351);

    private Bench? stage;
    private GameObject eye = null!;

    public override void Finish() => stage?.Dispose();

    private GrapplePlayer Rig => EntityManager.Instance!.player!;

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
        while (!stage!.Server.Session.IsServer)
            yield return Wait.Frame;
        stage.Join(World);
        foreach (var client in stage.Clients)
            stage.Join(client);
        while (!Bench.IsPlaying(World) || !stage.Clients.All(static client => Bench.IsPlaying(client.World)))
            yield return Wait.Frame;
        yield return Wait.RealSeconds(1.5f);
        eye = World.Create("Camera");
        eye.Add<Camera>().Priority = -1;
        yield return Wait.Run(ShowRace());
        yield return Wait.Run(ShowBeacon());
        yield return Wait.Run(ShowShards());
        yield return Wait.Run(ShowDuel());
        eye.Destroy();
    }

    private IEnumerator<Wait> ShowRace()
    {
        yield return Wait.Run(Look("from the landing", Landing, new Vector3(0, 120, 0)));
        var race = Find<RaceGameEvent>(World);
        var ring = race.eventStartWaypoint!;
        Put(Rig, ring.Position - ring.Object.Forward * 60, ring.Position);
        yield return Wait.RealSeconds(0.8f);
        Mark("start ring");
        yield return Wait.Frame;
        Rig.StartPlayerWithVelocity(ring.Object.Forward * 60);
        yield return Wait.RealSeconds(1.3f);
        Mark("offer");
        yield return Wait.Frame;
        race.Offer();
        yield return Wait.Run(Until(() => race.state == GameEventState.Inviting));
        yield return Wait.RealSeconds(0.5f);
        Mark("invitation", stage!.Clients[0].World);
        yield return Wait.Frame;
        foreach (var client in stage.Clients)
        {
            using var turn = client.World.Enter();
            Find<RaceGameEvent>(client.World).Accept();
        }
        for (int i = 0; i < Company; i++)
        {
            float speed = PilotSpeed - 2 * i;
            stage.Clients[i].Play((rig, _) => new RacePilot(rig, speed, cuts: false).Play);
        }
        Machine.Play(World, Player, static (rig, keys) =>
        {
            var pilot = new RacePilot(rig, PilotSpeed - 5, cuts: false);
            var gaze = new Gaze(rig, keys, 400);
            return () =>
            {
                pilot.Play();
                if (GameEventManager.Instance!.localEvent is RaceGameEvent { own: { isFinished: false } way } flown)
                    gaze.LookAt(flown.rings[way.passed].Position);
            };
        });
        yield return Wait.Run(Until(() => race.state == GameEventState.Ready));
        yield return Wait.RealSeconds(1.2f);
        Mark("countdown");
        yield return Wait.Frame;
        var start = race.raceGameEventDefinition.startPlaces;
        var back = Maths.NormalizeSafely(start[5].Position - race.rings[0].Position);
        yield return Wait.Run(Look("at the start", start[5].Position + back * 34 + new Vector3(0, 9, 0), race.rings[0].Position));
        yield return Wait.Run(Until(() => race.own is { passed: >= 3 }));
        yield return Wait.RealSeconds(1.2f);
        Mark("in the race");
        yield return Wait.Frame;
        var next = race.rings[race.own!.passed];
        yield return Wait.Run(Look("at a ring", next.Position + next.Object.Forward * 55 + new Vector3(0, 14, 0), next.Position));
        yield return Wait.Run(Until(() => race.state == GameEventState.Ended));
        yield return Wait.RealSeconds(0.5f);
        Mark("race results");
        yield return Wait.Frame;
        yield return Wait.Run(Until(() => race.state == GameEventState.Inactive));
    }

    private IEnumerator<Wait> ShowBeacon()
    {
        var hub = GameEventManager.Instance!.spawnHubs[0];
        yield return Wait.Run(Until(() => hub.spawnState == SpawnHub.SpawnState.WaitingForPlayers));
        yield return Wait.Run(Look("beacon waits", hub.Position + new Vector3(-130, 30, 60), hub.Position + new Vector3(0, 25, 0)));
        foreach (var client in stage!.Clients)
        {
            using var turn = client.World.Enter();
            Put(EntityManager.Instance!.player!, hub.Position + World.Random.OnUnitSphere with { Y = 0.4f } * 60, hub.Position);
            client.Play(static (rig, keys) => new EventGuest(rig, keys, 3, isNew: false).Play);
        }
        Put(Rig, hub.Position + new Vector3(-75, 12, 30), hub.Position);
        yield return Wait.Run(Until(() => hub.enemyCount > 3));
        yield return Wait.RealSeconds(3);
        yield return Wait.Run(Look("beacon is fought for", hub.Position + new Vector3(-95, 20, 45), hub.Position + new Vector3(0, 12, 0)));
        using (stage.Server.World.Enter())
            GameEventManager.Instance.spawnHubs[0].EndSpawning();
        yield return Wait.Run(Until(() => hub.spawnState == SpawnHub.SpawnState.Complete));
        yield return Wait.RealSeconds(0.4f);
        yield return Wait.Run(Look("beacon is won", hub.Position + new Vector3(-95, 20, 45), hub.Position + new Vector3(0, 12, 0)));
    }

    private IEnumerator<Wait> ShowShards()
    {
        yield break;
    }

    private IEnumerator<Wait> ShowDuel()
    {
        yield break;
    }

    private IEnumerator<Wait> Look(string moment, Vector3 from, Vector3 at)
    {
        eye.Get<Camera>()!.Priority = 10;
        eye.Position = from;
        eye.LookAt(at);
        yield return Wait.Frame;
        Mark(moment);
        yield return Wait.Frame;
        eye.Get<Camera>()!.Priority = -1;
    }

    private IEnumerator<Wait> Until(Func<bool> condition)
    {
        for (double end = World.Clock.UnscaledTime + LongestTake; !condition() && World.Clock.UnscaledTime < end;)
            yield return Wait.Frame;
    }

    private static void Put(GrapplePlayer rig, Vector3 place, Vector3 sight)
    {
        rig.StopPlayerImmediate(unhookGrapples: true);
        rig.Object.SetPose(place, Maths.LookRotation((sight - place) with { Y = 0 }));
        rig.RecenterPlayer(resetPosition: false);
    }
}
