namespace Vorax.Multiplayer;

/// <summary>Shows which of its disks a dancer has thrown, and when they grow back.</summary>
public sealed class SharedDisks : EntityMirror<DiscoBoss>
{
    private readonly Synced<bool> leftIsAway;
    private readonly Synced<bool> rightIsAway;

    public SharedDisks() => (leftIsAway, rightIsAway) = (Sync<bool>(), Sync<bool>());

    protected override void CopyFrom(DiscoBoss boss)
    {
        leftIsAway.Set(boss.leftDisk.IsAway);
        rightIsAway.Set(boss.rightDisk.IsAway);
    }

    protected override void CopyTo(DiscoBoss boss, bool isNews)
    {
        boss.leftDisk.See(leftIsAway, isNews);
        boss.rightDisk.See(rightIsAway, isNews);
    }
}
