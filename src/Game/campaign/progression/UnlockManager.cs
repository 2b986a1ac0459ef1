namespace Vorax.Campaign;

/// <summary>Knows what a match has earned the player.</summary>
public sealed class UnlockManager : Singleton<UnlockManager>
{
    /// <summary>Presented one after the other in the review; each leaves the list once it was shown.</summary>
    public List<UnlockBase> levelEndUnlocks { get; } = [];

    /// <summary>Brings slow motion. Without it the player has that from the start.</summary>
    public UnlockBase? slowmoUnlock;

    /// <summary>Brings zip and blink. Without it the player has them from the start.</summary>
    public UnlockBase? zipUnlock;

    protected override void Initialize() { }
}
