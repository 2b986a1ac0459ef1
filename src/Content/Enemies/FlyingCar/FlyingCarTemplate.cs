using static Vorax.Content.Enemies.EnemyMeshes;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Enemies;

/// <summary>
/// Traffic that does not brake for anybody. A place has lanes, and a <see cref="VoraxTrafficController"/> that opens one group of
/// them after the other.
/// </summary>
public static class FlyingCarTemplate
{
    /// <summary>Of what hurts, a little more than the car itself.</summary>
    private static readonly Vector3 Size = new(4, 3, 8);

    private static readonly TracerTemplates.Skin Lights = new(Amber);

    public static readonly Template Template = new("Vorax Unit (Flying Car)", Build);

    private static readonly Mesh Form = BuildMesh();

    /// <summary>One lane of a scene, shut until somebody opens it.</summary>
    /// <param name="path">From where cars come to where they go; best begun and ended behind a corner.</param>
    public static VoraxTrafficEnemy AddLane(GameObject place, params SplinePoint[] path)
    {
        var lane = new GameObject("Lane", place);
        var way = lane.Add<Spline>();
        way.SetPoints(path);
        var traffic = lane.Add<VoraxTrafficEnemy>();
        traffic.spline = way;
        traffic.voraxUnitPrefab = Template;
        traffic.spawnPositionRandomOffset = 2.5f;
        traffic.initializeOnAwake = true;
        traffic.spawnOnInitialize = false;
        traffic.endlessSpawn = true;
        traffic.killOnComplete = false;
        // No part of the fight: nobody waits for it, and no wave clears it away.
        traffic.registerSelf = false;
        return traffic;
    }

    private static void Build(GameObject root)
    {
        var car = TracerTemplates.AddUnit<VoraxUnit>(root, Form, Lights, size: 1.6f);
        car.type = Vorax.Entities.PlayerEntity.PlayerEntityType.Unknown;
        car.registerSelf = false;
        car.preventSpawnWaveCompletion = false;
        car.healthMax = 3;
        car.points = 25;
        car.shardDropChance = 0;
        car.moveSpeedBase = 38;
        var bumper = PlayerTouch.AddTo<BoxCollider>(root);
        bumper.Size = Size;
        bumper.Hurts();
    }

    private static Mesh BuildMesh() => new MeshBuilder()
        .Paint(Shining(White)).Box(new(0.85f, -0.05f, 3.3f), new(0.6f, 0.3f, 0.12f))
        .Paint(Shining(Coral)).Box(new(0.8f, 0, -3.3f), new(0.8f, 0.2f, 0.12f))
        .Paint(Shining(Amber)).Box(new(1.2f, -0.6f, 0), new(0.18f, 0.12f, 4.6f))
        .Mirror()
        .Paint(Hull).Box(new(0, -0.1f, 0), new(2.7f, 0.9f, 6.6f), 0.35f)
        .Paint(Plate).Box(new(0, 0.65f, -0.5f), new(2.1f, 0.8f, 3), 0.3f)
        .Build("Flying Car");
}
