namespace Vorax.Bosses;

/// <summary>A turret on the shield of the works. It fires in bursts, after a moment of its own.</summary>
public sealed class FactoryBossGun : EnemyAI, IBreakablePart
{
    private const float EasyAttackSpeed = 0.6f;

    /// <summary>Least and most seconds before the first shot.</summary>
    public Vector2 fireDelayRange = new(1, 3);

    private Routine? fireDelay;

    // What a hit on it counts depends on whose shield it stands on.
    internal override bool diesAtOnce => false;

    protected override void SetDifficultySettings(LevelSettings.Difficulty difficulty)
    {
        base.SetDifficultySettings(difficulty);
        if (rangedAttackController is { } attack)
            attack.attackSpeedMultiplier = difficulty == LevelSettings.Difficulty.Easy ? EasyAttackSpeed : 1;
    }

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
        Do(Activities.Attacks);
        Next((byte)AttackSteps.Fires);
        rangedAttackController?.BeginFiring();
    }
}
