namespace Vorax.Bosses;

/// <summary>Tells when the disco boss throws a disk: the clips of its model call these.</summary>
public sealed class DiscoBossAnimationEvents : Component
{
    public readonly AuthoredEvent onLeftDiskLaunched = new();
    public readonly AuthoredEvent onRightDiskLaunched = new();

    public void LeftDiskLaunched() => onLeftDiskLaunched.Raise();

    public void RightDiskLaunched() => onRightDiskLaunched.Raise();
}
