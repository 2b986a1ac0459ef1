namespace Vorax.Bosses;

// What a lost weak point leads to, and whom the snake sends.
public sealed partial class SnakeBoss
{
    /// <summary>What it gains when all weak points are gone.</summary>
    private const float LargestDifficultyScale = 0.35f;

    private const float SpeedOfPain = 1.75f;
    private const float TimeOfPain = 0.3f;
    private const float MinionSpread = 100;
    private const float MinionHeight = 150;

    /// <summary>Come each time that it loses a weak point.</summary>
    public List<Template?> spawnDuringOrbit = [];

    /// <summary>The bomb that falls off its tail while it hunts.</summary>
    public Template? spawnDuringFollow;

    /// <summary>For its looks.</summary>
    public readonly AuthoredEvent onSpawnDuringFollow = new();

    private readonly List<Spawned> minions = [];
    private Routine? burst;

    /// <summary>Minions of this life that still fight.</summary>
    public int remainingSpawnedEnemies => Spawned.CountFighting(minions);

    protected override void WeakpointMonitor_onWeakpointDestroyed()
    {
        if (weakpointMonitor is not { originalWeakpoints: > 0 } monitor || killed)
            return;
        difficultyScale = (monitor.originalWeakpoints - monitor.remainingWeakPointCount) * LargestDifficultyScale / monitor.originalWeakpoints;
        ChangeSpeedFor(TimeOfPain, SpeedOfPain);
        if (snakeEnemyState != SnakeEnemyStates.Damaged)
            Damaged();
        World.Sound.Post(BrokenNode, Object);
        SpawnEnemies();
        BossHealthBarHUD.Instance?.DestroyWeakpoint();
        monitor.SetWeakpointsVulnerable(false);
    }

    public void SpawnEnemies()
    {
        int count = timesMore * spawnDuringOrbit.Count;
        for (int i = 0; i < count; i++)
        {
            var template = spawnDuringOrbit[i % spawnDuringOrbit.Count];
            var place = World.Random.InsideUnitSphere * MinionSpread + Vector3.UnitY * MinionHeight;
            if (CallUp(template, place, Quaternion.Identity)?.Get<GrappleEnemy>() is { } minion)
                minions.Add(new Spawned(minion));
        }
    }

    public void DropBomb(Template bomb)
    {
        if (objectTrail is not { } body)
            return;
        Next((byte)(activity.Step + 1));
        CallUp(bomb, body.GetSegmentPosition(-1), Quaternion.Identity);
    }

    public override Dictionary<Template, int> GetAllDependentPrefabsToPreload()
    {
        var map = base.GetAllDependentPrefabsToPreload();
        foreach (var template in (IEnumerable<Template?>)[.. spawnDuringOrbit, spawnDuringFollow, ramShield])
        {
            if (template is not null)
                PrefabPreloadUtility.AddToMap(map, template, 1);
        }
        return map;
    }

    private void ChangeSpeedFor(float time, float scale)
    {
        StopRoutine(burst);
        burst = StartRoutine(ScaleSpeed(scale, time));
    }

    private IEnumerator<Wait> ScaleSpeed(float scale, float time)
    {
        snakeMovementController.speedScale = scale;
        yield return Wait.Seconds(time);
        snakeMovementController.speedScale = 1 + difficultyScale;
    }
}
