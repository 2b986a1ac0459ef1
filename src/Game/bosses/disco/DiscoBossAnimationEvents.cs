namespace Vorax.Bosses;

/// <summary>Tells when the disco boss throws a disk: the clips of its model call these.</summary>
public sealed class DiscoBossAnimationEvents : Component
{
    public readonly AuthoredEvent OnLeftDiskLaunched = new();
    public readonly AuthoredEvent OnRightDiskLaunched = new();

    public void LeftDiskLaunched() => OnLeftDiskLaunched.Raise();

    public void RightDiskLaunched() => OnRightDiskLaunched.Raise();
}
