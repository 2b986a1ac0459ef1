namespace Vorax.Campaign;

/// <summary>For enemies of one class that died, in all matches together.</summary>
/// <param name="enemy">The name of the class. Those that derive from it do not count.</param>
public sealed class EnemiesKilled(string enemy, int enemyCount) : SceneAchievement<EntityManager>
{
    public override string apiName { get; } = $"{enemy}_Destroy_{enemyCount}";

    public override ulong goal => (ulong)enemyCount;

    protected override EntityManager? Current => EntityManager.Instance;

    protected override void Listen(EntityManager manager) => manager.OnKillReported += EntityManager_OnKillReported;

    protected override void StopListening(EntityManager manager) => manager.OnKillReported -= EntityManager_OnKillReported;

    private void EntityManager_OnKillReported(PlayerEntity? killer, PlayerEntity killed, DamageTypes damageType, float timeScale)
    {
        if (killed.GetType().Name == enemy)
            AddCount(1);
    }
}
