namespace Vorax.Enemies;

/// <summary>A stream of vehicles: it comes more slowly, and each run after the first is announced.</summary>
public sealed class VoraxTrafficEnemy : VoraxEnemy
{
    private const float TrafficSpawnRate = 0.3f;

    public string voraxStartSound = "UI_Vehicle_Wave_Active";

    protected override void OnCreate()
    {
        base.OnCreate();
        spawnRate = TrafficSpawnRate;
    }

    public override void Initialize()
    {
        base.Initialize();
        // Once, also where a pool brings to life again what had awoken by itself.
        onVoraxSpawnStart.Remove(PlayWarningSound);
        onVoraxSpawnStart.Add(PlayWarningSound);
    }

    public override void Cleanup()
    {
        base.Cleanup();
        onVoraxSpawnStart.Remove(PlayWarningSound);
    }

    public void PlayWarningSound() => World.Sound.Post(voraxStartSound, Object);
}
