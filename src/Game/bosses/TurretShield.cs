namespace Vorax.Bosses;

/// <summary>Turrets on a shield that turns about a boss. It turns the faster, the fewer of them are left.</summary>
/// <param name="boss">Carries the shield.</param>
/// <param name="whenBare">Called when the last turret falls.</param>
internal sealed class TurretShield(GrappleEnemy boss, Action whenBare)
{
    /// <summary>Degrees a second that it gains by the time the last turret falls.</summary>
    private const float AdditionalSpinSpeed = 70;
    private const float SpinShare = 0.5f;

    /// <summary>How far the axis of the spin sways, compared with its upright part.</summary>
    private const float SpinSway = 1.9f;

    private readonly List<FactoryBossGun> turrets = [];
    private float sinTime;
    private Vector3 angles;
    private int mounted;

    public int Remaining { get; private set; }

    /// <summary>One that still stands. None, also when the last of them left without being shot.</summary>
    public FactoryBossGun? Standing
    {
        get
        {
            foreach (var turret in turrets)
            {
                if (turret.Exists() && turret.isActivatingOrAlive)
                    return turret;
            }
            return null;
        }
    }

    /// <param name="templates">Used in turn. Each may carry a <see cref="FactoryBossGun"/>.</param>
    /// <param name="count">All over the shield.</param>
    /// <param name="radius">From the middle of the shield to each turret.</param>
    public void Mount(List<Template> templates, int count, float radius)
    {
        if (boss.activeShield is not { } bubble || templates.Count == 0)
            return;
        angles = Vector3.Zero;
        bubble.Object.SetPose(boss.Position, Quaternion.Identity);
        Remaining = mounted = count;
        var places = SpawnFormationUtilities.GetUniformPointsOnSphere(count);
        for (int i = 0; i < count; i++)
        {
            var place = bubble.Position + places[i] * radius;
            var turret = boss.CallUp(templates[i % templates.Count], place, Maths.LookRotation(place - boss.Position));
            turret?.SetParent(bubble.Object);
            if (turret?.Get<FactoryBossGun>() is not { } gun)
                continue;
            gun.OnDeath += Gun_OnDeath;
            turrets.Add(gun);
        }
    }

    /// <summary>The shield goes, and with it whatever still stands on it.</summary>
    public void Drop()
    {
        Remaining = 0;
        foreach (var turret in turrets)
        {
            turret.OnDeath -= Gun_OnDeath;
            if (turret.Exists() && turret.lifeCycleState != PlayerEntity.LifeCycleState.Inactive)
                SimplePool.Despawn(turret.Object);
        }
        turrets.Clear();
        boss.activeShield?.Kill(null, DamageTypes.Other);
    }

    /// <summary>Call it in every late frame.</summary>
    /// <param name="spinDirection">About which axes it turns. It sways while it does.</param>
    /// <param name="minimumSpeed">Degrees a second while all turrets stand.</param>
    public void Turn(ref Vector3 spinDirection, float minimumSpeed)
    {
        if (boss.activeShield is not { } bubble)
            return;
        float lost = mounted > 0 ? (mounted - Remaining) / (float)mounted : 0;
        float speed = minimumSpeed + lost * AdditionalSpinSpeed;
        angles += spinDirection * (speed * SpinShare * TimeManager.deltaTime);
        bubble.Object.SetPose(boss.Position, Maths.Euler(angles));
        sinTime += TimeManager.deltaTime;
        spinDirection.X = SpinSway * MathF.Sin(sinTime);
    }

    private void Gun_OnDeath(PlayerEntity? killer, PlayerEntity killed, DamageTypes damageType)
    {
        killed.OnDeath -= Gun_OnDeath;
        if (Remaining <= 0)
            return;
        Remaining--;
        if (Remaining == 0)
            whenBare();
    }
}
