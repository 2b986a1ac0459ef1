namespace Vorax.Campaign;

/// <summary>The page of a kind of enemy, opened by the first of that kind.</summary>
public sealed class EntityCodexUnlock : SightUnlock
{
    private const float Delay = 2.5f;

    public EntityCodexUnlock(Template? prefab, EnemyListData.EnemyInfo enemyInfo) : base(prefab, Delay)
    {
        this.enemyInfo = enemyInfo;
        onPrefabSpawn += shown => shown.Get<CodexUnlockExperience>()?.Fill(enemyInfo, CodexUnlockExperience.CodexType.Enemy);
    }

    public EnemyListData.EnemyInfo enemyInfo { get; }

    public override string unlockName => "Codex Entity " + enemyInfo.type;

    public override bool isUnlocked
    {
        get => CodexProgressManager.IsEnemyUnlocked(enemyInfo.type);
        set => CodexProgressManager.SetEnemyUnlockStatus(enemyInfo.type, value);
    }

    public override void BeginScene()
    {
        base.BeginScene();
        if (EntityManager.Instance is { } registry)
            registry.OnEnemyRegistered += EntityManager_OnEnemyRegistered;
    }

    private void EntityManager_OnEnemyRegistered(GrappleEnemy enemy)
    {
        if (enemy.type == enemyInfo.type && IsStillToSee)
            See();
    }
}
