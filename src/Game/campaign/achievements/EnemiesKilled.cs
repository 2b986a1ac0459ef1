namespace Vorax.Campaign;

/// <summary>For enemies of one class that died, in all matches together.</summary>
/// <param name="enemy">The class. Those that derive from it do not count.</param>
/// <param name="savedAs">What stands for it in the platform's name, for ever.</param>
public sealed class EnemiesKilled(Type enemy, string savedAs, int enemyCount) : SceneAchievement<EntityManager>
{
    public override string apiName { get; } = $"{savedAs}_Destroy_{enemyCount}";

    public override ulong goal => (ulong)enemyCount;

    protected override EntityManager? Current => EntityManager.Instance;

    protected override void Listen(EntityManager manager) => manager.OnKillConfirmed += EntityManager_OnKillConfirmed;

    protected override void StopListening(EntityManager manager) => manager.OnKillConfirmed -= EntityManager_OnKillConfirmed;

    // Who stands by while others kill earns nothing.
    private void EntityManager_OnKillConfirmed(PlayerEntity? killer, PlayerEntity killed)
    {
        if (killed.GetType() == enemy && (killed.IsDecidedHere || killer?.owner is GrapplePlayer))
            AddCount(1);
    }
}
