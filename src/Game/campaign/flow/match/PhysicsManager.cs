namespace Vorax.Campaign;

/// <summary>How hard a level pulls down.</summary>
public sealed class PhysicsManager : Singleton<PhysicsManager>
{
    public static readonly Vector3 defaultGravity = new(0, -20, 0);
    public static readonly Vector3 lowGravity = new(0, -7, 0);

    public void ResetGravity() => World.Physics.Gravity = defaultGravity;

    protected override void Initialize() { }

    protected override void OnStart()
    {
        if (GameManager.Instance is not { } match)
            return;
        match.OnGameStart += GameManager_OnGameStart;
        match.OnGameComplete += GameManager_OnGameComplete;
    }

    protected override void OnDestroy()
    {
        if (GameManager.Instance is { } match)
        {
            match.OnGameStart -= GameManager_OnGameStart;
            match.OnGameComplete -= GameManager_OnGameComplete;
        }
        ResetGravity();
    }

    private void GameManager_OnGameStart(LevelData? levelData) =>
        World.Physics.Gravity = LevelSettings.mods.lowGravity ? lowGravity : defaultGravity;

    private void GameManager_OnGameComplete(LevelData? levelData, GameManager.GameCompleteCondition gameCompleteState) => ResetGravity();
}
