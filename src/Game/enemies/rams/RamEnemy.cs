namespace Vorax.Enemies;

public enum RamEnemyStates
{
    Chase = 0,
    Anticipate = 1,
    Ram = 2,
}

/// <summary>Chases, takes aim for a moment, and rams straight ahead. Whoever steps aside has it before his guns.</summary>
public sealed class RamEnemy : DashingEnemy
{
    private const float LeadTime = 0.75f;

    public float ramSpeed = 40;
    public float ramDistance = 30;

    public RamEnemyStates ramEnemyState => (RamEnemyStates)state;

    protected override void OnCreate()
    {
        base.OnCreate();
        chase = new FollowTargetToCallback(this, Anticipate, LeadTime);
        anticipate = new RamAnticipateState(this, LeadTime);
        dash = new RamRammingState(this);
    }

    public void Ram() => Dash();

    protected override void ShowDash(float age) => TriggerAnimation(AnimatorHashes.Ramming);
}
