using Vorax.Content.Arenas;
using Vorax.Content.Zones;

namespace Vorax.Content.Online;

/// <summary>What players of the hub do together, and where it begins. All machines build the same.</summary>
internal static class HubEvents
{
    private const float StartSpeed = 30;
    private const int SecondsOfDuel = 90;
    private const int SecondsOfDeathmatch = 120;

    /// <summary>Metres from which one is led back into a fight.</summary>
    private const float FarthestWayBack = 600;

    private const float PortalBehindFinish = 60;

    // Over whoever fights for a beacon.
    private const int Lanterns = 5;
    private const float AwayFromBeacon = 42;
    private const float AboveBeacon = 46;

    private const int RushRow = 4;
    private const float BetweenRushers = 9;

    /// <summary>Metres about the middle of the canyon, on a map.</summary>
    private const float CanyonReach = 115;

    /// <summary>In the streets and over the roofs: from each one sees a few of the others.</summary>
    private static readonly Vector3[] CanyonPlaces =
    [
        new(91, 96, 238), new(154, 48, 212), new(207, 96, 173), new(118, 48, 274), new(118, 96, 274), new(196, 72, 217), new(163, 48, 277),
        new(152, 48, 321), new(152, 96, 321), new(152, 150, 321), new(230, 72, 264), new(230, 124, 264), new(214, 150, 294), new(197, 96, 324),
        new(197, 48, 324), new(208, 150, 339),
    ];

    public static readonly Template Duel = new("Duel", static root =>
    {
        root.Add<NetworkIdentity>();
        var duel = root.Add<DuelGameEvent>();
        duel.timeoutTime = SecondsOfDuel;
        duel.minimumParticipants = 2;
        duel.wayBack = AddWayBack(root);
    });

    public static void Add(GameObject root)
    {
        var manager = root.Add<GameEventManager>();
        manager.duelEventPrefab = Duel;
        manager.networkedShardPrefab = EventShards.Score;
        manager.networkedHealthShardPrefab = EventShards.Health;
        var (sprint, race, rush, deathmatch) = (FiveWorldsLayout.StartRings[0], FiveWorldsLayout.StartRings[1], FiveWorldsLayout.StartRings[2], FiveWorldsLayout.StartRings[3]);
        AddRace(root, Courses.Sprint, sprint);
        AddPortal(root, AddRace(root, Courses.Long, race));
        AddRush(root, rush, AddBeacons(root));
        AddDeathmatch(root, deathmatch);
        ShootingRange.Add(root);
    }

    private static RaceGameEvent AddRace(GameObject root, RaceGameEventDefinition course, (Vector3 Place, float Facing) start)
    {
        var race = Add<RaceGameEvent>(root, "Race", start, start.Place, EventColors.Race);
        race.raceGameEventDefinition = course;
        race.lockedPlayerStartSpeed = StartSpeed;
        race.nextColor = EventColors.Race.Lit(3);
        race.laterColor = EventColors.Race.Lit(0.7f);
        race.missedColor = EventColors.Missed.Lit(2);
        race.offeredColor = EventColors.Race.Lit(0.25f);
        foreach (var ring in course.waypoints)
        {
            race.rings.Add(EventRings.Add(root, ring.Middle, Maths.LookRotation(ring.Ahead), EventColors.Race, ring.Scale));
            race.rings[^1].visible = false;
        }
        return race;
    }

    // Behind the last ring, on the way through it.
    private static void AddPortal(GameObject root, RaceGameEvent race)
    {
        var finish = race.raceGameEventDefinition.waypoints[^1];
        race.warpPortal = RacePortal.Add(root, new Pose(finish.Middle + finish.Ahead * PortalBehindFinish, Maths.LookRotation(finish.Ahead)), FiveWorldsLayout.HomeGate);
    }

    private static List<SpawnHub> AddBeacons(GameObject root)
    {
        var hubs = new List<SpawnHub>();
        for (int i = 0; i < FiveWorldsLayout.Beacons.Length; i++)
        {
            var place = FiveWorldsLayout.Beacons[i].Place;
            var beacon = new GameObject("Beacon", root) { LocalPosition = place };
            beacon.Add<NetworkIdentity>();
            var hub = beacon.Add<SpawnHub>();
            hub.ground = root.Get<HubGrounds>()!.At(place)!;
            hub.spawnWaves = BeaconWaves.All[i];
            hub.hookPoints = [.. Compass.Round(Lanterns, static (_, degrees) => Compass.At(degrees, AwayFromBeacon, AboveBeacon))
                .Select(lantern => HookPointTemplate.Template.Create(place + lantern, parent: beacon).Get<HookPoint>()!)];
            BeaconLook.AddTo(beacon);
            hubs.Add(hub);
        }
        return hubs;
    }

    private static void AddRush(GameObject root, (Vector3 Place, float Facing) start, List<SpawnHub> hubs)
    {
        var rush = Add<ShardRushGameEvent>(root, "Shard rush", start, start.Place, EventColors.Rush);
        rush.timeoutTime = hubs.Count * ShardRushGameEvent.SecondsOfZone;
        rush.lockedPlayerStartSpeed = StartSpeed;
        rush.spawnHubs.AddRange(hubs);
        rush.thieves = BeaconWaves.Thieves;
        // All see the middle of the hub, and every beacon from there.
        var facing = Maths.LookRotation(-start.Place with { Y = 0 });
        rush.startPlaces =
        [
            .. Enumerable.Range(0, RushRow * RushRow).Select(i =>
            {
                var beside = new Vector3(i % RushRow - (RushRow - 1) / 2f, i / RushRow - (RushRow - 1) / 2f, 0) * BetweenRushers;
                return new Pose(start.Place + Vector3.Transform(beside, facing), facing);
            }),
        ];
    }

    private static void AddDeathmatch(GameObject root, (Vector3 Place, float Facing) start)
    {
        var middle = FiveWorldsLayout.CanyonMiddle;
        var deathmatch = Add<DeathmatchGameEvent>(root, "Deathmatch", start, middle, EventColors.Deathmatch);
        deathmatch.timeoutTime = SecondsOfDeathmatch;
        deathmatch.minimumParticipants = 2;
        deathmatch.lockedPlayerStartSpeed = StartSpeed;
        deathmatch.reach = CanyonReach;
        deathmatch.wayBack = AddWayBack(deathmatch.Object);
        deathmatch.playerSpawnList = [.. CanyonPlaces.Select(place => new Pose(place, Maths.LookRotation((middle - place) with { Y = 0 })))];
    }

    private static PointOfInterest AddWayBack(GameObject fight)
    {
        var mark = new GameObject("Way back", fight).Add<PointOfInterest>();
        mark.type = PointOfInterest.PointOfInterestType.Pickup;
        (mark.isGoal, mark.maxScaleDistance) = (true, FarthestWayBack);
        mark.Object.SetActive(false);
        return mark;
    }

    private static T Add<T>(GameObject root, string name, (Vector3 Place, float Facing) start, Vector3 middle, Color color) where T : GameEvent, new()
    {
        var made = new GameObject(name, root) { LocalPosition = middle };
        made.Add<NetworkIdentity>();
        var begun = made.Add<T>();
        begun.eventStartWaypoint = EventRings.Add(root, start.Place, Maths.Euler(0, start.Facing, 0), color);
        return begun;
    }
}
