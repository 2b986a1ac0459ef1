namespace Vorax.Bosses;

// What all see and hear of what it does. Its arms show themselves what theirs do.
public sealed partial class LaserBoss
{
    internal const byte WarnsOfRam = 1;
    internal const byte Rams = 2;
    internal const byte ArmsBurn = 3;
    private const byte EyeGathersLight = 4;
    private const byte EyeBurns = 5;
    private const byte EyeCloses = 6;
    private const byte IsHurtEnough = 7;

    private static readonly int OpenMouth = Animator.Hash("Open Mouth");
    private static readonly int CloseMouth = Animator.Hash("Close Mouth");
    private static readonly int LimbLasersOpen = Animator.Hash("Limb Lasers Open");
    private static readonly int LimbLasersClose = Animator.Hash("Limb Lasers Close");
    private static readonly int Chatter = Animator.Hash("Chatter");

    protected override void Show(Activity last, float age)
    {
        base.Show(last, age);
        if (!activity.Continues(last))
        {
            EndLooksOf((LaserBossStates)last.What);
            BeginLooksOf((LaserBossStates)activity.What);
        }
        ShowStep(last, age);
        if (activity.What != Activities.Burns)
            return;
        SetReboundActive(false);
        if (!IsDecidedHere)
            death.Show(deathSequenceVFXPrefab);
    }

    private void EndLooksOf(LaserBossStates state)
    {
        if (state is LaserBossStates.MoveThenShoot or LaserBossStates.MoveThenMegaLaser or LaserBossStates.ConeOfDeath)
            animator?.SetTrigger(LimbLasersClose);
        if (state == LaserBossStates.ConeOfDeath)
            animator?.SetBool(Chatter, false);
        if (IsInPain(state))
            SetEyeTwitch(active: false, time: 0);
    }

    private void BeginLooksOf(LaserBossStates state)
    {
        if (!IsDecidedHere && state <= LaserBossStates.Weakened)
            laserBossState = state;
        if (state == LaserBossStates.ConeOfDeath)
            animator?.SetBool(Chatter, true);
        if (IsInPain(state))
            SetEyeTwitch(active: true, time: 0);
        // Where it is decided, its arms have grown by then.
        if (state is LaserBossStates.ConeOfDeath or LaserBossStates.WallOfDeath && !IsDecidedHere)
            animator?.SetTrigger(ExtractArms);
    }

    private void ShowPain(float damage)
    {
        if (laserBossState == LaserBossStates.Weakened)
            animator?.SetTrigger(Flinch);
        else if (laserBossState == LaserBossStates.MegaLaser)
            animator?.SetTrigger(OpenMouthedFlinch);
    }

    private static bool IsInPain(LaserBossStates state) =>
        state is LaserBossStates.ConeOfDeath or LaserBossStates.WallOfDeath or LaserBossStates.Weakened;

    private static bool IsLit(in Activity activity) => activity.Step is EyeGathersLight or EyeBurns;

    private void ShowStep(Activity last, float age)
    {
        // Another attack may gather light anew at once.
        if (IsLit(last) && !(IsLit(activity) && activity.Continues(last)))
        {
            beams.End();
            PostNews("Enemy_Laser_Boss_Laser_Beam_Ending", age);
            animator?.SetTrigger(CloseMouth);
        }
        switch (activity.Step)
        {
            case WarnsOfRam:
                PostNews("Enemy_Laser_Boss_Telegraph_Charge", age);
                break;
            case Rams:
                PostNews("Enemy_Laser_Boss_Charge", age);
                break;
            case ArmsBurn:
                animator?.SetTrigger(LimbLasersOpen);
                // The cage of light before the eye burns has a voice of its own.
                if (activity.What != (byte)LaserBossStates.MoveThenMegaLaser)
                    PostNews("Enemy_Eye_Charge_And_Fire", age);
                break;
            case EyeGathersLight:
                animator?.SetTrigger(OpenMouth);
                beams.Aim(lockedLaserPrefab, laserTransform ?? Object);
                PostNews("Enemy_Laser_Boss_Laser_Beam_Telegraph", age);
                break;
            case EyeBurns:
                beams.Burn(laserProjectilePrefab, laserTransform ?? Object);
                PostNews("Enemy_Laser_Boss_Laser_Beam", age);
                break;
            case IsHurtEnough when IsNews(age):
                SimplePool.Spawn(weakenedStateFinishEffectPrefab, Position, Quaternion.Identity);
                break;
        }
    }
}
