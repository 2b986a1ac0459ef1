namespace Vorax.Bosses;

/// <summary>What a tentacle of the maw burns and shoots with.</summary>
public sealed class MawBossTentacleClaw : Component, IPreloadablePrefab
{
    public ParticleSystem? flamethrowerParticles;
    public float laserFireDuration = 1.5f;

    /// <summary>Seconds in which one sees where the beam is going to be.</summary>
    public float laserChargeDuration = 1;
    public Template? lockedLaserPrefab;
    public Template? laserProjectilePrefab;
    public Template? missilePrefab;

    /// <summary>Degrees a second.</summary>
    public float spinSpeed = 500;

    /// <summary>The part that spins.</summary>
    public GameObject? meshTransform;
    public GameObject? gunBarrelTransform;

    private readonly StateMachine stateMachine = new();

    /// <summary>Whose claw it is.</summary>
    public MawBossTentacle? tentacle { get; private set; }

    internal GameObject barrel => gunBarrelTransform ?? Object;

    public GameObject GetGameObject() => Object;

    protected override void OnCreate() => tentacle = Object.GetInParents<MawBossTentacle>(includeInactive: true);

    protected override void OnFrame() => stateMachine.Update();

    /// <summary>Does something of one's own.</summary>
    public void Begin(BaseClawState state) => stateMachine.ChangeState(state);

    public void Idle() => Begin(new ClawIdle(this));

    public void FireFlamethrower() => Begin(new ClawFlamethrower(this));

    public void FireLaser(Action? onComplete) => Begin(new ClawLaser(this, onComplete));

    public void FireMissile() => tentacle?.CallUp(missilePrefab, barrel.Position, barrel.Rotation);

    public Dictionary<Template, int> GetAllDependentPrefabsToPreload()
    {
        var map = new Dictionary<Template, int>();
        foreach (var template in (IEnumerable<Template?>)[missilePrefab, lockedLaserPrefab, laserProjectilePrefab])
            PrefabPreloadUtility.AddToMap(map, template, 1);
        return map;
    }
}
