namespace Vorax.Campaign;

/// <summary>Knows what a match has earned the player.</summary>
public sealed class UnlockManager : Singleton<UnlockManager>
{
    /// <summary>Presented one after the other in the review; each leaves the list once it was shown.</summary>
    public List<UnlockBase> levelEndUnlocks { get; } = [];

    protected override void Initialize() { }
}
