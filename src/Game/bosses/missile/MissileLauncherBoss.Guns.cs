namespace Vorax.Bosses;

// Its six launchers. Four can be shot off: one on each arm and one on each shoulder.
public sealed partial class MissileLauncherBoss
{
    private const int ShotsInTheAir = 16;

    private static readonly int LeftGunRetracted = Animator.Hash("Left Gun Retracted");
    private static readonly int RightGunRetracted = Animator.Hash("Right Gun Retracted");
    private static readonly int LeftShoulderGunRetracted = Animator.Hash("Left Shoulder Gun Retracted");
    private static readonly int RightShoulderGunRetracted = Animator.Hash("Right Shoulder Gun Retracted");
    private static readonly int LeftShoulderGunOpen = Animator.Hash("Left Shoulder Gun Open");
    private static readonly int RightShoulderGunOpen = Animator.Hash("Right Shoulder Gun Open");
    private static readonly int AimLeftGun = Animator.Hash("Aim Left Gun");
    private static readonly int AimRightGun = Animator.Hash("Aim Right Gun");
    private static readonly int OpenMouthFlag = Animator.Hash("Open Mouth");
    private static readonly int OpenMouthedFlinch = Animator.Hash("Open Mouthed Flinch");

    public DestroyableGun? leftStingerGun;
    public DestroyableGun? rightStingerGun;
    public DestroyableGun? leftDwarfStarGun;
    public DestroyableGun? rightDwarfStarGun;
    public Gun? missileBarrageGun;
    public Gun? bigMissileGun;

    /// <summary>Seconds of fire of both arms.</summary>
    public float stingerFireDuration = 5;

    private Missile? nuke;

    /// <summary>A launcher, and what must be shot to silence it.</summary>
    public sealed record DestroyableGun(Gun gun, Weakpoint weakPoint)
    {
        public bool isActive => weakPoint.Exists() && weakPoint.isAlive;
    }

    /// <summary>Whether its big missile still flies. It has only one.</summary>
    public bool nukeActive => nuke is not null;

    private IEnumerable<DestroyableGun?> destroyableGuns => [leftStingerGun, rightStingerGun, leftDwarfStarGun, rightDwarfStarGun];

    /// <summary>The shoulders of a boss without guns fire all the same.</summary>
    internal bool CanFireStars(DestroyableGun? gun) => gun is not null && (!inPhaseOne || gun.isActive);

    public void FireNuke()
    {
        if (nukeActive || bigMissileGun?.FireProjectile().Get<Missile>() is not { } fired)
            return;
        nuke = fired;
        fired.OnDeath += Nuke_OnDeath;
        fired.OnDespawn += Nuke_OnDespawn;
    }

    private void Nuke_OnDeath(PlayerEntity? killer, PlayerEntity killed, DamageTypes damageType) => ForgetNuke();

    // It may be taken out of play without a death.
    private void Nuke_OnDespawn(PlayerEntity entity) => ForgetNuke();

    private void ForgetNuke()
    {
        if (nuke is not { } flown)
            return;
        flown.OnDeath -= Nuke_OnDeath;
        flown.OnDespawn -= Nuke_OnDespawn;
        nuke = null;
    }

    private void AimArms(bool aimed)
    {
        animator?.SetBool(AimLeftGun, aimed);
        animator?.SetBool(AimRightGun, aimed);
    }

    private void OpenShoulders(bool left, bool right)
    {
        animator?.SetBool(LeftShoulderGunOpen, left);
        animator?.SetBool(RightShoulderGunOpen, right);
    }

    private void OpenMouth(bool open) => animator?.SetBool(OpenMouthFlag, open);

    private void RaiseGuns()
    {
        animator?.SetBool(LeftGunRetracted, false);
        animator?.SetBool(RightGunRetracted, false);
        animator?.SetBool(LeftShoulderGunRetracted, false);
        animator?.SetBool(RightShoulderGunRetracted, false);
    }

    private void ListenToGuns()
    {
        weakpointMonitor?.onWeakpointDestroyed.Add(WeakpointMonitor_OnWeakpointDestroyed);
        leftDwarfStarGun?.weakPoint.onDeathShown.Add(LeftShoulderGun_OnWeakpointDestroyed);
        rightDwarfStarGun?.weakPoint.onDeathShown.Add(RightShoulderGun_OnWeakpointDestroyed);
        leftStingerGun?.weakPoint.onDeathShown.Add(LeftGun_OnWeakpointDestroyed);
        rightStingerGun?.weakPoint.onDeathShown.Add(RightGun_OnWeakpointDestroyed);
    }

    private void StopListeningToGuns()
    {
        weakpointMonitor?.onWeakpointDestroyed.Remove(WeakpointMonitor_OnWeakpointDestroyed);
        leftDwarfStarGun?.weakPoint.onDeathShown.Remove(LeftShoulderGun_OnWeakpointDestroyed);
        rightDwarfStarGun?.weakPoint.onDeathShown.Remove(RightShoulderGun_OnWeakpointDestroyed);
        leftStingerGun?.weakPoint.onDeathShown.Remove(LeftGun_OnWeakpointDestroyed);
        rightStingerGun?.weakPoint.onDeathShown.Remove(RightGun_OnWeakpointDestroyed);
    }

    private void WeakpointMonitor_OnWeakpointDestroyed()
    {
        if (killSequenceBegan)
            return;
        BossHealthBarHUD.Instance?.DestroyWeakpoint();
        if (!inPhaseOne)
            Vulnerable();
    }

    private void LeftShoulderGun_OnWeakpointDestroyed()
    {
        animator?.SetBool(LeftShoulderGunOpen, false);
        animator?.SetBool(LeftShoulderGunRetracted, true);
    }

    private void RightShoulderGun_OnWeakpointDestroyed()
    {
        animator?.SetBool(RightShoulderGunOpen, false);
        animator?.SetBool(RightShoulderGunRetracted, true);
    }

    private void LeftGun_OnWeakpointDestroyed()
    {
        animator?.SetBool(LeftGunRetracted, true);
        animator?.SetBool(AimLeftGun, false);
    }

    private void RightGun_OnWeakpointDestroyed()
    {
        animator?.SetBool(RightGunRetracted, true);
        animator?.SetBool(AimRightGun, false);
    }

    public override Dictionary<Template, int> GetAllDependentPrefabsToPreload()
    {
        var map = base.GetAllDependentPrefabsToPreload();
        PrefabPreloadUtility.AddToMap(map, gruntPrefab, gruntSpawnCount);
        // Both guns of a kind throw the same.
        PrefabPreloadUtility.AddToMap(map, leftStingerGun?.gun.gunData.projectileSettings.prefab, ShotsInTheAir);
        PrefabPreloadUtility.AddToMap(map, leftDwarfStarGun?.gun.gunData.projectileSettings.prefab, ShotsInTheAir);
        PrefabPreloadUtility.AddToMap(map, bigMissileGun?.gunData.projectileSettings.prefab, 1);
        PrefabPreloadUtility.AddToMap(map, missileBarrageGun?.gunData.projectileSettings.prefab, ShotsInTheAir);
        PrefabPreloadUtility.AddToMap(map, deathSequenceVFXPrefab, 1);
        AddToMap(map, shieldPrefab, 1);
        return map;
    }
}
