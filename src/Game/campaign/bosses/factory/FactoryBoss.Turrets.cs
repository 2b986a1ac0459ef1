using System.Numerics;
using Vorax.Engine;

namespace Vorax.Campaign.AI;

// The shield that turns about the works, and the turrets on it.
public sealed partial class FactoryBoss
{
    /// <summary>Degrees a second that the shield gains by the time the last turret falls.</summary>
    private const float AdditionalSpinSpeed = 70;
    private const float SpinShare = 0.5f;

    /// <summary>How far the axis of the spin sways, compared with its upright part.</summary>
    private const float SpinSway = 1.9f;

    public int gunSpawnCount;
    public float gunSpawnRadius = 15;

    /// <summary>Used in turn. Each may carry a <see cref="FactoryBossGun"/>.</summary>
    public List<Template> gunPrefabs = [];

    /// <summary>An <see cref="EnemyShield"/> that nothing breaks.</summary>
    public Template? projectileShieldPrefab;
    public Vector3 shieldSpinDirection = Vector3.UnitY;

    /// <summary>Degrees a second while all turrets stand.</summary>
    public float shieldMinimumSpinSpeed = 10;

    private readonly List<FactoryBossGun> turrets = [];
    private float shieldSinTime;
    private Vector3 shieldAngles;

    public int remainingGuns { get; private set; }

    /// <summary>Also false when the last of them left without being shot.</summary>
    internal bool hasTurrets
    {
        get
        {
            foreach (var turret in turrets)
            {
                if (turret.Exists() && turret.isActivatingOrAlive)
                    return true;
            }
            return false;
        }
    }

    protected override void OnLateFrame()
    {
        if (factoryBossPhase == FactoryBossPhases.Projectiles && activeShield is { } bubble)
            SpinShield(bubble);
        else
            base.OnLateFrame();
    }

    private void SpinShield(EnemyShield bubble)
    {
        float lost = gunSpawnCount > 0 ? (gunSpawnCount - remainingGuns) / (float)gunSpawnCount : 0;
        float speed = shieldMinimumSpinSpeed + lost * AdditionalSpinSpeed;
        shieldAngles += shieldSpinDirection * (speed * SpinShare * TimeManager.deltaTime);
        bubble.Object.SetPose(Position, Maths.Euler(shieldAngles));
        shieldSinTime += TimeManager.deltaTime;
        shieldSpinDirection.X = SpinSway * MathF.Sin(shieldSinTime);
    }

    public void SpawnProjectiles()
    {
        if (projectileShieldPrefab is null || gunPrefabs.Count == 0)
            return;
        CreateShield(projectileShieldPrefab);
        if (activeShield is not { } bubble)
            return;
        shieldAngles = Vector3.Zero;
        bubble.Object.SetPose(Position, Quaternion.Identity);
        var places = SpawnFormationUtilities.GetUniformPointsOnSphere(gunSpawnCount);
        remainingGuns = gunSpawnCount;
        for (int i = 0; i < gunSpawnCount; i++)
        {
            var place = bubble.Position + places[i] * gunSpawnRadius;
            var turret = SimplePool.Spawn(gunPrefabs[i % gunPrefabs.Count], place, Maths.LookRotation(place - Position));
            turret.SetParent(bubble.Object);
            if (turret.Get<FactoryBossGun>() is not { } gun)
                continue;
            gun.onDeath.Add(Gun_OnDeath);
            turrets.Add(gun);
        }
    }

    public void DespawnProjectiles()
    {
        remainingGuns = 0;
        foreach (var turret in turrets)
        {
            turret.onDeath.RemoveAll(Gun_OnDeath);
            if (turret.Exists() && turret.lifeCycleState != LifeCycleState.Inactive)
                SimplePool.Despawn(turret.Object);
        }
        turrets.Clear();
        activeShield?.Kill(null, DamageTypes.Other);
    }

    private void Gun_OnDeath()
    {
        if (remainingGuns <= 0)
            return;
        remainingGuns--;
        if (remainingGuns == 0)
            OpenUp();
    }

    internal void OpenUp()
    {
        SpawnEnemies();
        StartMinionPhase();
    }
}
