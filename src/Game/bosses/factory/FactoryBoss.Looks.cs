using static Vorax.Bosses.FactoryBossFinalPhaseState;

namespace Vorax.Bosses;

// What all see and hear of what it does. In its last phase a step is the state, and above that how far the state has come.
public sealed partial class FactoryBoss
{
    /// <summary>The works have let everything out.</summary>
    internal const byte Closes = 1;

    /// <summary>The machine does.</summary>
    internal const byte Unfolds = 7;

    // How far a beam has come. Each further one begins anew.
    internal const int Aims = 1;
    internal const int Burns = 2;
    internal const int Rests = 3;

    // How far a dive has come.
    internal const int Flies = 1;
    internal const int Dives = 2;

    private const int BitsOfState = 3;
    private const int MaskOfState = (1 << BitsOfState) - 1;

    /// <summary>Above all that: it has been hit so hard that it does this instead of hunting.</summary>
    private const int Staggers = 1 << 7;

    private readonly HeldProjectiles activeProjectiles = new();

    internal void Stagger() => Next((byte)(activity.Step | Staggers));

    internal void NextPhase(int phase) => Next((byte)((activity.Step & MaskOfState) | (phase << BitsOfState)));

    protected override void OnFrame()
    {
        base.OnFrame();
        if (LetsGoOfPrey())
            movementController?.TurnTo(target);
        LeadStream();
        activeProjectiles.Follow(laserGun?.gunBarrelTransform);
    }

    protected override void Show(Activity last, float age)
    {
        base.Show(last, age);
        bool isNew = !activity.Continues(last);
        if (!IsDecidedHere && activity.What <= (byte)FactoryBossPhases.Final)
            factoryBossPhase = (FactoryBossPhases)activity.What;
        if (isNew && last.What == (byte)FactoryBossPhases.Minions && activity.What != (byte)FactoryBossPhases.FinalTransition)
            ShowClosing(age);
        if (last.What == (byte)FactoryBossPhases.Final && (isNew || HasMovedOn(last)))
            EndLooksOf(StateOf(last), age);
        switch (activity.What)
        {
            case (byte)FactoryBossPhases.Minions or (byte)FactoryBossPhases.FinalTransition when isNew:
                minionAnimator?.SetTrigger("Open");
                PostNews("Boss_Factory_Open", age);
                break;
            case (byte)FactoryBossPhases.Minions:
                minionAnimator?.SetTrigger("Close");
                break;
            case (byte)FactoryBossPhases.FinalTransition:
                ExplodeElsewhere(transitionExplosionSpread);
                break;
            case (byte)FactoryBossPhases.Final:
                ShowMachine(last, isNew, age);
                break;
            case Activities.Burns when isNew:
                finalAnimator?.SetTrigger("Raise");
                PostNews("Boss_Maw_Final_Death", age);
                // Its wave ends the match, and no boss's match tells the music.
                World.Sound.SetState(BossPhase.Group, BossPhase.Fall);
                break;
            case Activities.Burns:
                ExplodeElsewhere(DeathExplosionSpread);
                break;
        }
    }

    private static FactoryBossFinalPhaseState StateOf(in Activity activity) => (FactoryBossFinalPhaseState)(activity.Step & MaskOfState);

    /// <summary>
    /// Perhaps to the same once more: who hears of it has not seen what lasted for a moment. The missiles before a beam count higher
    /// than the beam.
    /// </summary>
    private bool HasMovedOn(in Activity last) =>
        StateOf(last) != StateOf(activity) || (PhaseOf(activity) <= Aims && PhaseOf(activity) < PhaseOf(last));

    private static int PhaseOf(in Activity activity) => (activity.Step & ~Staggers) >> BitsOfState;

    /// <summary>It flies where it looks, folded for speed.</summary>
    private static bool IsFolded(in Activity activity) =>
        StateOf(activity) is Chase or (FactoryBossFinalPhaseState)Unfolds || (StateOf(activity) == DiveBomb && PhaseOf(activity) >= Flies);

    private void ShowClosing(float age)
    {
        minionAnimator?.SetTrigger("Close");
        PostNews("Boss_Factory_Close", age);
        // It has been hurt enough.
        if (activity.What == (byte)FactoryBossPhases.Projectiles)
            ExplodeElsewhere(spread: 0);
    }

    private void ShowMachine(Activity last, bool isNew, float age)
    {
        if (isNew)
        {
            if (last.What == (byte)FactoryBossPhases.FinalTransition)
                BurstOpen();
            minionContainer.SetActive(false);
            finalContainer.SetActive(true);
            finalAnimator?.SetTrigger("Reset");
        }
        if (activity.Step == 0)
            return;
        bool wasFolded = IsFolded(last);
        if (activity.Reaches(1, last))
        {
            BossHealthBarHUD.Instance?.ResetPips();
            finalAnimator?.SetTrigger("Phase Transition");
            // Whoever comes late sees it unfold as well, and go on from there.
            wasFolded = true;
        }
        // It may have staggered just before, too.
        if ((activity.Step & Staggers) != 0 && (activity.Step, activity.Start) != (last.Step, last.Start) && IsNews(age))
            Explode(spread: 0);
        if (!isNew && (activity.Step ^ last.Step) == Staggers)
            return;
        if (IsFolded(activity) != wasFolded)
            finalAnimator?.SetTrigger(IsFolded(activity) ? "Lower" : "Raise");
        ShowAttack(StateOf(activity), PhaseOf(activity), age);
    }

    private void ShowAttack(FactoryBossFinalPhaseState state, int phase, float age)
    {
        switch (state)
        {
            case DiveBomb when phase == 0:
                PostNews("Enemy_Snake_Boss_Telegraph", age);
                break;
            case DiveBomb when phase == Dives:
                PostNews("Enemy_Snake_Boss_Charge", age);
                break;
            case FireMissiles when phase > 0 && !IsDecidedHere:
                missileLauncherGun?.FireGun();
                break;
            case FireLasers when phase > 0:
                ShowBeam((phase - 1) % Rests + 1, laserProjectilePrefab, "Enemy_Eye_Charge_And_Fire", "Enemy_Play_Laser_Shot", age);
                break;
            // It shoots while it aims.
            case FactoryBossFinalPhaseState.MegaLaser when phase > Rests:
                lockedLaser?.SetActive(true);
                if (!IsDecidedHere)
                    missileLauncherGun?.FireGun();
                break;
            case FactoryBossFinalPhaseState.MegaLaser when phase > 0:
                ShowBeam(phase, megaLaserProjectilePrefab, "Enemy_Laser_Boss_Laser_Beam_Telegraph", "Enemy_Laser_Boss_Laser_Beam", age);
                break;
        }
    }

    private void ShowBeam(int phase, Template? beam, string warning, string sound, float age)
    {
        lockedLaser?.SetActive(phase == Aims);
        if (phase == Aims)
            PostNews(warning, age);
        else if (phase == Rests)
            activeProjectiles.Return();
        if (phase != Burns || laserGun is not { } gun)
            return;
        PostNews(sound, age);
        gun.projectileSettings.prefab = beam;
        if (gun.FireProjectiles() is { } fired)
            activeProjectiles.Take(fired);
        activeProjectiles.Follow(gun.gunBarrelTransform);
    }

    private void EndLooksOf(FactoryBossFinalPhaseState state, float age)
    {
        if (state is not (FireLasers or FactoryBossFinalPhaseState.MegaLaser))
            return;
        lockedLaser?.SetActive(false);
        activeProjectiles.Return();
        if (state == FactoryBossFinalPhaseState.MegaLaser)
            PostNews("Enemy_Laser_Boss_Laser_Beam_Ending", age);
    }

    // Where it is decided its routines do.
    private void ExplodeElsewhere(float spread)
    {
        if (!IsDecidedHere)
            Explode(spread);
    }
}
