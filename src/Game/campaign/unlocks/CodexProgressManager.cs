namespace Vorax.Campaign;

/// <summary>Which enemies and weapons the player has met.</summary>
public static class CodexProgressManager
{
    private static readonly string[] Weapons = Enum.GetNames<PlayerHand.HandObjects>();
    private static readonly string[] Enemies = Enum.GetNames<PlayerEntity.PlayerEntityType>();

    /// <summary>What is known from the start.</summary>
    private static readonly string[] defaultUnlocks =
    [
        nameof(PlayerHand.HandObjects.Pistol),
        nameof(PlayerEntity.PlayerEntityType.Tracer),
        nameof(PlayerEntity.PlayerEntityType.GoldenTracer),
    ];

    public static bool IsEnemyUnlocked(PlayerEntity.PlayerEntityType kind) => IsUnlocked(PersistentData.data.enemyCodexProgress, kind.ToString());

    public static bool IsWeaponUnlocked(PlayerHand.HandObjects kind) => IsUnlocked(PersistentData.data.weaponCodexProgress, kind.ToString());

    public static bool IsEnemyLocked(PlayerEntity.PlayerEntityType kind) => !IsEnemyUnlocked(kind);

    public static bool IsWeaponLocked(PlayerHand.HandObjects kind) => !IsWeaponUnlocked(kind);

    public static void SetEnemyUnlockStatus(PlayerEntity.PlayerEntityType kind, bool isUnlocked) =>
        Set(PersistentData.data.enemyCodexProgress, kind.ToString(), isUnlocked);

    public static void SetWeaponUnlockStatus(PlayerHand.HandObjects kind, bool isUnlocked) =>
        Set(PersistentData.data.weaponCodexProgress, kind.ToString(), isUnlocked);

    private static void Set(UnlockStatusList progress, string key, bool isUnlocked)
    {
        if (progress.elements.Find(element => element.key == key) is { } known)
            known.isUnlocked = isUnlocked;
        else
            progress.elements.Add(new UnlockStatus { key = key, isUnlocked = isUnlocked });
    }

    private static bool IsUnlocked(UnlockStatusList progress, string key) =>
        progress.elements.Find(element => element.key == key)?.isUnlocked ?? defaultUnlocks.Contains(key);

    public static void ClearProgress()
    {
        PersistentData.data.weaponCodexProgress = new();
        PersistentData.data.enemyCodexProgress = new();
    }

    public static void CompleteProgress()
    {
        PersistentData.data.weaponCodexProgress = AllOf(Weapons);
        PersistentData.data.enemyCodexProgress = AllOf(Enemies);
    }

    private static UnlockStatusList AllOf(string[] keys) =>
        new() { elements = [.. keys.Select(static key => new UnlockStatus { key = key, isUnlocked = true })] };
}
