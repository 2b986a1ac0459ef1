namespace Vorax.Campaign;

/// <summary>What the codex has to say and to show about one thing.</summary>
public abstract record CodexInfo
{
    public string displayTitleStringId = "";
    public string descriptionStringId = "";
    public Template? modelPrefab;

    /// <summary>What is shown of it while it is not known: enough to make one curious.</summary>
    public Template? modelPrefabLocked;

    /// <summary>Tints the picture while it is presented.</summary>
    public ColorFilterData? colorFilterData;
    public AudioData? audioData;

    public abstract bool isLocked { get; }
}

/// <summary>The kinds of enemies in the codex.</summary>
public sealed class EnemyListData
{
    public List<EnemyInfo> enemyList = [];

    public sealed record EnemyInfo : CodexInfo
    {
        public PlayerEntity.PlayerEntityType type;

        public override bool isLocked => CodexProgressManager.IsEnemyLocked(type);
    }
}

/// <summary>The weapons in the codex.</summary>
public sealed class WeaponListData
{
    public List<WeaponInfo> weaponList = [];

    public sealed record WeaponInfo : CodexInfo
    {
        /// <summary>The name of its place in the hand.</summary>
        public string id = "";

        public override bool isLocked => CodexProgressManager.IsWeaponLocked(GetHandObject());

        /// <summary>-1 when no hand has such a place.</summary>
        public PlayerHand.HandObjects GetHandObject() => Enum.TryParse<PlayerHand.HandObjects>(id, out var place) ? place : (PlayerHand.HandObjects)(-1);
    }
}
