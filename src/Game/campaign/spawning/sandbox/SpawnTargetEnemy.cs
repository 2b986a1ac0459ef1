namespace Vorax.Campaign;

/// <summary>Calls an enemy in the sandbox, once the player has met one of its kind.</summary>
public sealed class SpawnTargetEnemy : Component
{
    public PlayerEntity.PlayerEntityType enemyId;
    public readonly AuthoredEvent onClick = new();

    private SpawnTargetIcon spawnTargetIcon = null!;

    public bool isLocked => CodexProgressManager.IsEnemyLocked(enemyId);

    protected override void OnCreate() => spawnTargetIcon = Get<SpawnTargetIcon>()!;

    protected override void OnStart() => spawnTargetIcon.SetLocked(isLocked);

    public void Click()
    {
        if (isLocked)
            return;
        onClick.Raise();
        spawnTargetIcon.Click();
    }
}
