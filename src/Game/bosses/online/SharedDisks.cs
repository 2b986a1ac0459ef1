namespace Vorax.Bosses;

/// <summary>Shows on all screens which of its disks a dancer wears: one that flies is missing from its arm.</summary>
public sealed class SharedDisks : EntityMirror<DiscoBoss>
{
    private readonly Synced<bool> wearsLeft;
    private readonly Synced<bool> wearsRight;

    public SharedDisks()
    {
        wearsLeft = Sync<bool>();
        wearsRight = Sync<bool>();
    }

    protected override void CopyFrom(DiscoBoss boss)
    {
        wearsLeft.Set(boss.leftDiskMesh is { ActiveSelf: true });
        wearsRight.Set(boss.rightDiskMesh is { ActiveSelf: true });
    }

    protected override void CopyTo(DiscoBoss boss, bool isNews)
    {
        boss.leftDiskMesh?.SetActive(wearsLeft);
        boss.rightDiskMesh?.SetActive(wearsRight);
    }
}
