using Vorax.Content.Arenas;
using Vorax.Content.Boot;
using Vorax.Content.Enemies;
using Vorax.Content.Hud;
using Vorax.Content.Match;
using Vorax.Content.Menus;
using Vorax.Content.Player;
using Vorax.Content.Progress;

namespace Vorax.Content.Zones;

/// <summary>Everything that turns a place into one where matches are played.</summary>
public static class LevelScene
{
    /// <summary>At once, where they keep coming: enough to fill the sky, and few enough for a modest machine.</summary>
    private const int MostEnemies = 50;

    /// <summary>Whoever leaves is still pointed at for a moment.</summary>
    private const int MostPointers = 64;

    // Of the time that a scene takes to build.
    private const float ShareOfArena = 0.95f;

    // Of what takes enemies and missiles that fall out of the place.
    private const float DepthWidth = 3000;
    private const float DepthHeight = 60;

    /// <summary>From the middle of the fight, in sizes of its box, as the player sees it who begins: behind it and over it, where nobody is shot at.</summary>
    private static readonly Vector3 ScoreWallPlace = new(0.35f, 0.95f, 0.6f);

    /// <summary>How far before the eyes boards stand.</summary>
    public static readonly Vector3 BoardPlace = new(0, 1.36f, 2.6f);

    /// <summary>Health shards come when they are needed: often at little health, never at much.</summary>
    private static readonly Curve HealthNeed = Curve.Linear(0, 1, 8, 0);

    /// <summary>Who is nearly dead finds one after some ten kills, sooner on Easy and much later on Hard.</summary>
    private const float HealthChance = 1;

    private const GameManager.GameModeMask BossesExcepted = GameManager.GameModeMask.All & ~GameManager.GameModeMask.Boss;

    /// <summary>The whole scene of an arena, ready for every level that is played there.</summary>
    public static IEnumerable<float> Build(Arena arena)
    {
        foreach (float progress in arena.Build())
            yield return progress * ShareOfArena;
        Add(arena);
        yield return 1;
    }

    private static void Add(Arena arena)
    {
        LastingSystems.Ensure();
        var root = new GameObject("Match");
        var registry = root.Add<EntityManager>();
        registry.cappedEnemies.AddRange(EnemyCatalogue.Counted.Select(static kind => kind.Cap));
        AddSpawner(root, arena);
        AddScore(root);
        root.Add<StuntManager>().stunts = Stunts.Make();
        root.Add<DestinationUtility>().destination = PlatformManager.VoraxDestinations.Level;
        root.Add<PhysicsManager>();
        AddMatch(root, arena);
        OuterWalls.Add(root, arena.Walls);
        AddFall(root, arena);
        PlayerRig.Preload(root.Add<PreloadOnStart>());
        DeveloperMenu.Add(root);
#if DEBUG
        DeveloperKeys.Add(root);
#endif
        root.Enter();
    }

    private static void AddMatch(GameObject root, Arena arena)
    {
        var match = root.Add<GameManager>();
        match.poolingManager = new PoolingManager
        {
            pooledPrefabs =
            [
                new PooledPrefab(Pickups.Shard, 40),
                new PooledPrefab(Pickups.HealthShard, 6),
                new PooledPrefab(Pointers.Enemy, MostPointers),
                new PooledPrefab(Pointers.Pickup, 10),
                // Most shots of a horde hit walls.
                .. Impacts.Effects.Select(static effect => new PooledPrefab(effect, MostEnemies)),
                .. Fireworks.Pooled,
            ],
            cappedPrefabCounts = EnemyCatalogue.MostInPools,
        };
        match.endGameSequenceController = root.Add<EndGameSequenceController>();
        match.endGameSequenceController.fallingSequenceController = arena.Fall(root);
        match.fireGrapplesToStartText = FirstHookPrompt.Add(root);
        match.subtitlesTrigger = AudioManager.Instance?.announcerSubtitles;
        MatchFigures.Add(root);
        BossBar.Add(root);
        Pointers.Add(root);
        if (arena.HasBoards)
            AddBoards(root, match, arena);
    }

    private static void AddBoards(GameObject root, GameManager match, Arena arena)
    {
        var turn = Maths.Euler(0, arena.StartTurn, 0);
        var boards = new GameObject("Boards", root);
        boards.SetLocalPose(arena.Start + Vector3.Transform(BoardPlace, turn), turn);
        boards.Add<FitToView>().Distance = BoardPlace.Z;
        var wall = arena.ScoreWall ?? arena.SpawnBounds.Center + Vector3.Transform(ScoreWallPlace, turn) * arena.SpawnBounds.Size;
        match.droneWithScreen = Drone.Add(root, boards, wall);
        match.levelReviewSequenceController = ReviewBoards.Add(boards);
        match.levelReviewSequenceController.fireworksLauncher = Fireworks.Add(root, arena.Start, turn);
    }

    private static void AddSpawner(GameObject root, Arena arena)
    {
        var spawner = root.Add<SpawnManager>();
        spawner.spawnBounds = arena.SpawnBounds;
        spawner.playerSpawnFallbackTransform = new GameObject("Start", root);
        spawner.playerSpawnFallbackTransform.SetLocalPose(arena.Start, Maths.Euler(0, arena.StartTurn, 0));
        var places = spawner.playerSpawnList = root.Add<PlayerSpawnList>();
        foreach (var place in arena.Respawns)
        {
            var respawn = new GameObject("Respawn", root) { LocalPosition = place }.Add<PlayerSpawn>();
            // He comes back with the fight before his eyes.
            respawn.Rotation = Maths.LookRotation((arena.SpawnBounds.Center - place) with { Y = 0 });
            places.spawns.Add(new PlayerSpawnConfiguration(respawn) { start = false, allowedGameModes = BossesExcepted });
            // A boss may lead him to another place, and then he comes back there.
            spawner.playerRespawnFallbackTransform ??= respawn.Object;
        }
    }

    private static void AddScore(GameObject root)
    {
        var score = root.Add<ScoreManager>();
        score.shardPrefab = Pickups.Shard;
        score.healthShardPrefab = Pickups.HealthShard;
        score.healthShardPlayerHealthCurve = HealthNeed;
        score.healthShardBaseChance = HealthChance;
    }

    private static void AddFall(GameObject root, Arena arena)
    {
        var threshold = new GameObject("Fall", root) { LocalPosition = new Vector3(0, arena.FallHeight, 0) };
        threshold.Layer = Layers.Trigger;
        // Well below where players are lost: what hunts them there may turn back.
        var depth = threshold.Add<BoxCollider>();
        (depth.IsTrigger, depth.Size, depth.Center) = (true, new Vector3(DepthWidth, DepthHeight, DepthWidth), new Vector3(0, -DepthHeight, 0));
        threshold.Add<FallingThreshold>().fallSound = arena.FallSound;
    }
}
