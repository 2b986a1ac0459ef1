using Vorax.Content.Enemies;

namespace Vorax.Content.Arenas;

/// <summary>Streams that fly round the hub while somebody is there, past all its worlds, with lanterns along their way for those who chase them.</summary>
internal static class FiveWorldsTraffic
{
    /// <summary>Outside the giants' bowl, inside all that stands high.</summary>
    private const float Radius = 216;
    private const float Height = 182;
    private const float Waves = 14;

    /// <summary>Degrees that a stream flies round: as far as its units live.</summary>
    private const float Round = 255;
    private const int PointsOfWay = 18;

    private const int Lanterns = 20;

    /// <summary>Metres by which lanterns hang over the way, and beside it in turns.</summary>
    private const float Above = 34;
    private const float Beside = 15;

    private const float SecondsBetween = 15;
    private const float SecondsOfGroup = 30;
    private const int Units = 30;

    public static void Build()
    {
        var root = new GameObject("Traffic");
        var traffic = root.Add<VoraxTrafficController>();
        traffic.timeBetweenTrafficGroups = SecondsBetween;
        // From beside the landing, where all arrive, one way round and the other.
        traffic.trafficGroups.Add(new TrafficGroup { voraxs = [AddStream(root, 200, 1)], duration = SecondsOfGroup });
        traffic.trafficGroups.Add(new TrafficGroup { voraxs = [AddStream(root, 160, -1)], duration = SecondsOfGroup });
        // They never fly together, so one finds all that it needs.
        var pools = root.Add<PreloadOnStart>();
        foreach (var (template, count) in traffic.trafficGroups[0].voraxs[0].GetAllDependentPrefabsToPreload())
            pools.Add(template, count);
        root.Enter();
        HookPointTemplate.Hang(Compass.Round(Lanterns, static (i, degrees) => Compass.At(degrees, Radius + (i % 2 == 0 ? Beside : -Beside), HeightAt(degrees) + Above)));
    }

    private static float HeightAt(float degrees) => Height + Waves * MathF.Sin(degrees * 3 * Maths.DegreesToRadians);

    private static VoraxTrafficEnemy AddStream(GameObject root, float from, int side)
    {
        var start = Compass.At(from, Radius, HeightAt(from));
        var way = new SplinePoint[PointsOfWay];
        for (int i = 0; i < PointsOfWay; i++)
        {
            float degrees = from + side * Round * i / (PointsOfWay - 1);
            way[i] = Compass.At(degrees, Radius, HeightAt(degrees)) - start;
        }
        var place = new GameObject("Stream", root) { LocalPosition = start };
        var path = place.Add<Spline>();
        path.SetPoints(way);
        var stream = place.Add<VoraxTrafficEnemy>();
        stream.spline = path;
        stream.voraxUnitPrefab = TracerTemplates.Tracer;
        stream.voraxUnitExplodingPrefab = TracerTemplates.Explosive;
        stream.voraxPortalPrefab = Portals.Portal;
        stream.completeKillEffectPrefab = StreamTemplates.CompleteKill;
        stream.spawnCount = Units;
        stream.points = 50 * Units;
        // It comes again and again, and most are far away.
        stream.voraxStartSound = "UI_Vehicle_Wave_Begins";
        stream.initializeOnAwake = true;
        stream.spawnOnInitialize = false;
        stream.killOnComplete = false;
        // Always there, and no part of a fight.
        stream.registerSelf = false;
        place.Add<SharedStream>();
        place.Add<NetworkedEnemyData>();
        place.Add<NetworkIdentity>();
        return stream;
    }
}
