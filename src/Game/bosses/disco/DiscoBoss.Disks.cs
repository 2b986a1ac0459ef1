namespace Vorax.Bosses;

// Its two disks.
public sealed partial class DiscoBoss
{
    /// <summary>Seconds after the end of a thrown disk until another one grows.</summary>
    public float diskRespawnTime = 3;

    /// <summary>Tells when the arm lets go.</summary>
    public DiscoBossAnimationEvents? animationEvents;

    // What its body wears, and what throws it.
    public GameObject? leftDiskMesh;
    public GameObject? rightDiskMesh;
    public Gun? leftDiskGun;
    public Gun? rightDiskGun;

    private readonly DiscoBossDisk leftDisk;
    private readonly DiscoBossDisk rightDisk;

    public bool leftDiskAvailable
    {
        get => leftDisk.IsAvailable;
        set => leftDisk.IsAvailable = value;
    }

    public bool rightDiskAvailable
    {
        get => rightDisk.IsAvailable;
        set => rightDisk.IsAvailable = value;
    }

    public void FireLeftDisc() => leftDisk.Throw(leftDiskGun);

    public void FireRightDisc() => rightDisk.Throw(rightDiskGun);
}
