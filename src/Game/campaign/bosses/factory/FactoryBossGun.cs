using System.Numerics;
using Vorax.Engine;

namespace Vorax.Campaign.AI;

/// <summary>A turret on the shield of the works. It fires in bursts, after a moment of its own.</summary>
public sealed class FactoryBossGun : EnemyAI
{
    /// <summary>Least and most seconds before the first shot.</summary>
    public Vector2 fireDelayRange = new(1, 3);

    private Routine? fireDelay;

    public override void Play()
    {
        base.Play();
        StopRoutine(fireDelay);
        fireDelay = StartRoutine(FireAfterDelay());
    }

    public override void Stop()
    {
        base.Stop();
        StopRoutine(fireDelay);
        fireDelay = null;
        rangedAttackController?.EndFiring();
    }

    private IEnumerator<Wait> FireAfterDelay()
    {
        yield return Wait.Seconds(World.Random.Range(fireDelayRange.X, fireDelayRange.Y));
        fireDelay = null;
        rangedAttackController?.BeginFiring();
    }
}
