namespace Vorax.Bosses;

// What all see and hear of what it does.
public sealed partial class MissileLauncherBoss
{
    /// <summary>The step in which it warns. Each later one is a shot.</summary>
    internal const byte Warns = 1;

    /// <summary>Each earlier step is a flash while its guns grow back.</summary>
    internal const byte HasGunsAgain = 31;

    protected override void Show(Activity last, float age)
    {
        base.Show(last, age);
        if (!activity.Continues(last))
        {
            EndLooksOf((MissileLauncherBossStates)last.What);
            Begin(age);
        }
        if (activity.Reaches(Warns, last))
            Warn(age);
        if (activity.Step > Warns && activity.Reaches(activity.Step, last))
            ShowStep(age);
    }

    private void EndLooksOf(MissileLauncherBossStates state)
    {
        switch (state)
        {
            case MissileLauncherBossStates.StingerMissiles:
                AimArms(false);
                break;
            case MissileLauncherBossStates.DwarfStarMissiles or MissileLauncherBossStates.MissileBarrage:
                OpenShoulders(false, false);
                break;
            case MissileLauncherBossStates.BigMissile:
                OpenMouth(false);
                break;
            case MissileLauncherBossStates.Vulnerable:
                ShowVulnerable(false);
                break;
        }
    }

    private void Begin(float age)
    {
        if (!IsDecidedHere)
            bossState = activity.What <= (byte)MissileLauncherBossStates.RegenerateGuns ? (MissileLauncherBossStates)activity.What : MissileLauncherBossStates.Idle;
        switch (activity.What)
        {
            case (byte)MissileLauncherBossStates.Vulnerable:
                PostNews("Boss_Missile_Vulnerable", age);
                ShowVulnerable(true);
                break;
            case (byte)MissileLauncherBossStates.RegenerateGuns:
                RaiseGuns();
                ShowVulnerable(false);
                foreach (var colors in childRendererColorManagers)
                    colors.Reset();
                break;
            // Where it is decided, the match ends first.
            case Activities.Burns when !IsDecidedHere:
                PlayLastScene();
                break;
        }
    }

    private void Warn(float age)
    {
        switch ((MissileLauncherBossStates)activity.What)
        {
            case MissileLauncherBossStates.StingerMissiles:
                AimArms(true);
                PostNews("Boss_Missile_Telegraph_Hellfire", age);
                break;
            case MissileLauncherBossStates.DwarfStarMissiles:
                OpenShoulders(CanFireStars(leftDwarfStarGun), CanFireStars(rightDwarfStarGun));
                PostNews("Boss_Missile_Telegraph_Star", age);
                break;
            case MissileLauncherBossStates.MissileBarrage:
                OpenShoulders(true, true);
                PostNews("Boss_Missile_Telegraph_Star", age);
                break;
            case MissileLauncherBossStates.BigMissile:
                OpenMouth(true);
                PostNews("Boss_Missile_Telegraph_Nuke", age);
                break;
            case MissileLauncherBossStates.Ram:
                PostNews("Enemy_Laser_Boss_Telegraph_Charge", age);
                break;
            case MissileLauncherBossStates.RegenerateGuns:
                PostNews("Boss_Missile_Heal", age);
                rendererColorManager?.FlashElectricity();
                break;
        }
    }

    private void ShowStep(float age)
    {
        switch ((MissileLauncherBossStates)activity.What)
        {
            case MissileLauncherBossStates.StingerMissiles:
                var arm = (activity.Step - Warns) % 2 == 1 ? leftStingerGun : rightStingerGun;
                // One that has been shot off only keeps its turn.
                ShowShot(arm is { isActive: true } ? arm.gun : null);
                break;
            case MissileLauncherBossStates.MissileBarrage:
                ShowShot(missileBarrageGun);
                break;
            case MissileLauncherBossStates.Ram:
                PostNews("Enemy_Laser_Boss_Charge", age);
                break;
            case MissileLauncherBossStates.RegenerateGuns when activity.Step < HasGunsAgain:
                rendererColorManager?.FlashElectricity();
                break;
            case MissileLauncherBossStates.RegenerateGuns:
                BossHealthBarHUD.Instance?.ResetWeakpoints();
                break;
        }
    }

    // Where it is decided the gun has flashed with its missile.
    private void ShowShot(Gun? gun)
    {
        if (!IsDecidedHere)
            gun?.FireGun();
    }

    private void ShowVulnerable(bool isVulnerable)
    {
        rendererColorManager?.SetVulnerableState(isVulnerable);
        foreach (var colors in childRendererColorManagers)
            colors.SetVulnerableState(isVulnerable);
        foreach (var part in vulnerableStateColliders)
            part.SetActive(isVulnerable);
    }

    private MissileBossDeathExplosion? PlayLastScene()
    {
        if (deathSequenceVFXPrefab?.Create(parent: Object).Get<MissileBossDeathExplosion>() is not { } scene)
            return null;
        scene.Object.SetPose(Position, Rotation);
        scene.rendererColorManagers = rendererColorManager is { } own ? [own, .. childRendererColorManagers] : childRendererColorManagers;
        return scene;
    }
}
