namespace Vorax.Bosses;

// What all see and hear of what it does.
public sealed partial class DiscoBoss
{
    internal const byte Vanishes = 1;
    internal const byte Appears = 2;
    internal const byte OpensMouth = 3;
    internal const byte ClosesMouth = 4;
    internal const byte ThrowsLeft = 5;
    internal const byte ThrowsRight = 6;
    private const byte IsShielded = 7;

    /// <summary>From here on three steps for each beam: it aims, burns and rests.</summary>
    internal const byte FirstBeam = 9;
    private const int StepsOfBeam = 3;

    private static readonly int FireLeftDisk = Animator.Hash("Fire Left Disk");
    private static readonly int FireRightDisk = Animator.Hash("Fire Right Disk");
    private static readonly int ChargeLaser = Animator.Hash("Charge Laser");
    private static readonly int FireLaser = Animator.Hash("Fire Laser");

    private readonly HeldProjectiles activeProjectiles = new();

    protected override void OnFrame()
    {
        base.OnFrame();
        if (LetsGoOfPrey())
            movementController?.TurnTo(target);
        activeProjectiles.Follow(laserGun?.gunBarrelTransform);
    }

    protected override void Show(Activity last, float age)
    {
        base.Show(last, age);
        if (!activity.Continues(last))
            EndLooksOf(last.Step);
        if (!IsDecidedHere && activity.What <= (byte)DiscoBossStates.DiskLaunch)
            discoBossState = (DiscoBossStates)activity.What;
        if (activity.What == Activities.Burns && !IsDecidedHere)
            death.Show(deathSequenceVFXPrefab);
        else if (activity.Step >= FirstBeam)
            ShowBeam((activity.Step - FirstBeam) % StepsOfBeam, age);
        else
            ShowStep(age);
    }

    private void EndLooksOf(byte step)
    {
        switch (step)
        {
            case Vanishes or Appears when !IsDecidedHere:
                StopTeleportToPosition();
                break;
            case OpensMouth:
                ClosePortal();
                break;
            case IsShielded:
                World.Sound.Post("Boss_DJ_Shield_Offline", Object);
                break;
            case >= FirstBeam:
                lockedLaser?.SetActive(false);
                activeProjectiles.Return();
                break;
        }
    }

    private void ShowStep(float age)
    {
        switch (activity.Step)
        {
            case Vanishes:
                TakeEffect()?.TriggerIn();
                PostNews("Boss_DJ_Teleport_Vanish", age);
                FollowElsewhere(Vector3.Zero);
                break;
            case Appears:
                TakeEffect()?.TriggerOut();
                PostNews("Boss_DJ_Teleport_Appear", age);
                FollowElsewhere(Vector3.One);
                break;
            case IsShielded:
                PostNews("Boss_DJ_Shield_Online", age);
                break;
            case OpensMouth:
                OpenPortal();
                break;
            case ClosesMouth:
                ClosePortal();
                break;
            case ThrowsLeft or ThrowsRight:
                PostNews("Enemy_Snake_Boss_Telegraph", age);
                animator?.SetTrigger(activity.Step == ThrowsLeft ? FireLeftDisk : FireRightDisk);
                break;
        }
    }

    // Where it is decided it goes on from there.
    private void FollowElsewhere(Vector3 scale)
    {
        if (IsDecidedHere)
            return;
        StopRoutine(teleportCoroutine);
        teleportCoroutine = StartRoutine(FollowEffect(scale));
    }

    private void ShowBeam(int phase, float age)
    {
        lockedLaser?.SetActive(phase == 0);
        switch (phase)
        {
            case 0:
                animator?.SetTrigger(ChargeLaser);
                PostNews("Enemy_Eye_Charge_And_Fire", age);
                break;
            case 1:
                animator?.SetTrigger(FireLaser);
                PostNews("Enemy_Play_Laser_Shot", age);
                if (laserGun?.FireProjectiles() is { } fired)
                    activeProjectiles.Take(fired);
                activeProjectiles.Follow(laserGun?.gunBarrelTransform);
                break;
            default:
                activeProjectiles.Return();
                break;
        }
    }
}
