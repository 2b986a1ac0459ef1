namespace Vorax.Tests;

public sealed class SandboxTests : IDisposable
{
    private static readonly Template Thing = new("Thing", static thing => thing.Add<HealthPickup>().lifeTime = 0);

    private readonly MatchWorld match = new();

    public void Dispose()
    {
        Assert.Equal(0, match.World.Faults);
        match.Dispose();
    }

    private SpawnController AddStation(Template? template = null, Action<SpawnController>? set = null)
    {
        var station = new GameObject("Station").Add<SpawnController>();
        station.spawnDefinition = new SpawnWaveData.SpawnDefinition { entityPrefab = template ?? MatchWorld.Enemy };
        set?.Invoke(station);
        station.Object.Enter();
        match.Run(0.1f);
        return station;
    }

    [Fact]
    public void A_station_needs_a_pause_between_two_calls()
    {
        var station = AddStation(set: static station => station.cooldown = 2);
        station.Spawn();
        match.Run(1);
        station.Spawn();
        Assert.Single(station.spawnedEntities);
        match.Run(1.1f);
        station.Spawn();
        Assert.Equal(2, station.spawnedEntities.Count);
    }

    [Fact]
    public void All_stations_share_one_budget()
    {
        var stations = Enumerable.Range(0, 31).Select(_ => AddStation()).ToArray();
        foreach (var station in stations)
            station.Spawn();
        Assert.Empty(stations[30].spawnedEntities);
        match.Registry.enemies.First().Kill(null, DamageTypes.System);
        stations[30].Spawn();
        Assert.Single(stations[30].spawnedEntities);
    }

    [Fact]
    public void Whatever_leaves_gives_back_its_cost_and_its_place()
    {
        var station = AddStation(Thing, static station => station.maxSpawnedUnits = 3);
        for (int i = 0; i < 40; i++)
        {
            station.Spawn();
            Assert.Single(station.spawnedPickups);
            station.spawnedPickups[0].Kill();
        }
        Assert.Equal((0, 0), (station.currentSpawnedUnits, SpawnController.currentPerformanceCost));
    }

    [Fact]
    public void A_scene_that_ends_leaves_the_whole_budget_to_the_next()
    {
        var station = AddStation();
        station.Spawn();
        Assert.Equal(1, SpawnController.currentPerformanceCost);
        station.Object.Destroy();
        match.Run(0.1f);
        Assert.Equal(0, SpawnController.currentPerformanceCost);
        match.Registry.KillAllEnemies(earnPoints: false);
        Assert.Equal(0, SpawnController.currentPerformanceCost);
    }

    [Theory]
    [InlineData(true, false, 1)]
    [InlineData(false, true, 1)]
    [InlineData(false, false, 0)]
    public void Some_are_replaced_when_they_die(bool respawns, bool isEndless, int expected)
    {
        var station = AddStation(set: station => (station.respawnOnDeath, station.allowEndlessMode) = (respawns, true));
        station.SetEndlessMode(isEndless);
        station.Spawn();
        match.KillAll();
        Assert.Empty(station.spawnedEntities);
        match.Run(1.2f);
        Assert.Equal(expected, station.spawnedEntities.Count);
        station.SetEndlessMode(false);
    }

    [Fact]
    public void Who_fell_together_come_back_together_and_who_was_sent_away_does_not()
    {
        var station = AddStation(set: static station => (station.cooldown, station.allowEndlessMode) = (0.4f, true));
        for (int i = 0; i < 8; i++)
        {
            station.Spawn();
            match.Run(0.5f);
        }
        station.ToggleEndlessMode();
        // The second pistol.
        station.ToggleEndlessMode();
        match.KillAll();
        match.Run(1.2f);
        Assert.Equal(8, station.spawnedEntities.Count);
        match.Registry.DespawnAllEnemies(silent: true);
        match.Run(1.2f);
        Assert.Empty(station.spawnedEntities);
        station.SetEndlessMode(false);
    }

    [Fact]
    public void A_target_calls_once_in_its_time_and_is_never_worn_out()
    {
        var target = SimplePool.Spawn(new Template("Target", static root =>
            root.Add<SpawnOnHit>().spawnDefinition = new SpawnWaveData.SpawnDefinition { entityPrefab = MatchWorld.Enemy })).Get<SpawnOnHit>()!;
        var told = new List<bool>();
        target.onCooldownReady.Add(told.Add);
        target.Damage(null, DamageTypes.Projectile, 5);
        target.Damage(null, DamageTypes.Projectile, 5);
        match.Run(1.1f);
        Assert.Equal((1, 1f), (match.Registry.enemies.Count, target.health));
        Assert.Equal([false, true], told);
        target.Damage(null, DamageTypes.Projectile, 5);
        Assert.Equal(2, match.Registry.enemies.Count);
    }

    [Fact]
    public void Only_the_player_clears_what_only_he_may_clear()
    {
        var clearing = SimplePool.Spawn(new Template("Clear", static root => root.Add<ClearSpawnsOnHit>().onlyDamagedByPlayer = true)).Get<ClearSpawnsOnHit>()!;
        var enemy = match.Spawner.ground.SpawnEntity(MatchWorld.Enemy, Vector3.Zero, Quaternion.Identity, null)!.Get<GrappleEnemy>()!;
        clearing.Damage(enemy, DamageTypes.Projectile, 1);
        Assert.Single(match.Registry.enemies);
        clearing.Damage(match.Registry.player, DamageTypes.Projectile, 1);
        match.Run(0.1f);
        Assert.Empty(match.Registry.enemies);
    }

    [Fact]
    public void An_icon_that_is_locked_is_never_lit()
    {
        var root = new GameObject("Icon");
        var icon = root.Add<SpawnTargetIcon>();
        icon.icon = new GameObject("Look", root);
        icon.iconLocked = new GameObject("Lock", root);
        root.Enter();
        icon.SetLocked(true);
        icon.isEnabled = true;
        Assert.False(icon.isEnabled);
        icon.SetLocked(false);
        Assert.False(icon.isEnabled);
        icon.isEnabled = true;
        icon.hovered = true;
        match.Run(0.1f);
        Assert.True(icon.hovered && icon.icon.LocalScale.X > 1);
        match.Run(0.1f);
        Assert.False(icon.hovered);
    }
}
