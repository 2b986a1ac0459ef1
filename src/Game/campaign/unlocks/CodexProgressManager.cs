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

    public static UnlockStatusList WeaponUnlockStatusList => new(Weapons, defaultUnlocks);

    public static UnlockStatusList EnemyUnlockStatusList => new(Enemies, defaultUnlocks);

    public static bool IsEnemyUnlocked(PlayerEntity.PlayerEntityType kind) => IsUnlocked(PersistentData.data.enemyCodexProgress, kind.ToString());

    public static bool IsWeaponUnlocked(PlayerHand.HandObjects kind) => IsUnlocked(PersistentData.data.weaponCodexProgress, kind.ToString());

    public static bool IsEnemyLocked(PlayerEntity.PlayerEntityType kind) => !IsEnemyUnlocked(kind);

    public static bool IsWeaponLocked(PlayerHand.HandObjects kind) => !IsWeaponUnlocked(kind);

    private static bool IsUnlocked(UnlockStatusList progress, string key) =>
        progress.elements.Find(element => element.key == key) is { isUnlocked: true };

    public static void ClearProgress()
    {
        PersistentData.data.weaponCodexProgress = WeaponUnlockStatusList;
        PersistentData.data.enemyCodexProgress = EnemyUnlockStatusList;
    }

    public static void CompleteProgress()
    {
        PersistentData.data.weaponCodexProgress = new UnlockStatusList(Weapons, Weapons);
        PersistentData.data.enemyCodexProgress = new UnlockStatusList(Enemies, Enemies);
    }

    public sealed class UnlockStatusList
    {
        public List<UnlockStatus> elements = [];

        public UnlockStatusList() { }

        public UnlockStatusList(string[] keys, string[] unlocked)
        {
            foreach (string key in keys)
                elements.Add(new UnlockStatus { key = key, isUnlocked = unlocked.Contains(key) });
        }
    }

    public sealed class UnlockStatus
    {
        public string key = "";
        public bool isUnlocked;
    }
}
