namespace Vorax.Bosses;

public sealed partial class FactoryBoss
{
    private const int TransitionExplosions = 6;
    private const int DeathExplosions = 15;
    private const float DeathExplosionInterval = 0.2f;
    private const float DeathExplosionSpread = 10;

    /// <summary>Metres from the middle of the works to where they burst: it must be seen outside.</summary>
    public float transitionExplosionSpread = 6;

    private Routine? deathRoutine;

    private bool isDying => deathRoutine is { IsRunning: true };

    /// <summary>The works never die of it: what is inside breaks out.</summary>
    protected override bool Die(Blow blow, bool earnPoints)
    {
        if (isDying || !canBeKilled)
            return false;
        if (factoryBossPhase == FactoryBossPhases.Minions)
        {
            healthMax = finalPhaseHealthMax;
            health = healthMax;
            StartFinalPhaseTransition();
            return false;
        }
        // The match ends with its last health, and counts no points after that.
        if (earnPoints)
            EarnPointsOnDeath();
        deathRoutine = StartRoutine(BurnOut(blow));
        return true;
    }

    /// <summary>Whoever clears the arena lets it burst first.</summary>
    public override void Despawn(bool silent)
    {
        if (silent || !isDying)
            base.Despawn(silent);
    }

    private IEnumerator<Wait> BurnOut(Blow blow)
    {
        health = 0;
        Idle();
        Do(Activities.Burns);
        movementController?.Idle();
        DespawnProjectiles();
        for (byte i = 1; i <= DeathExplosions; i++)
        {
            Next(i);
            Explode(DeathExplosionSpread);
            yield return Wait.Seconds(DeathExplosionInterval);
        }
        deathRoutine = null;
        base.Die(blow, earnPoints: false);
    }

    // Behind that one body takes the place of the other.
    private void BurstOpen()
    {
        for (int i = 0; i < TransitionExplosions; i++)
            Explode(transitionExplosionSpread);
    }

    internal void Explode(float spread)
    {
        SimplePool.Spawn(deathEffectPrefab, Position + World.Random.InsideUnitSphere * spread, Quaternion.Identity);
        World.Sound.Post("Enemy_Missile_Explosion", Object);
    }
}
