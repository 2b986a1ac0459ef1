using Vorax.Enemies.General;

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

    private FollowTargetToCallback chase = null!;
    private RamAnticipateState anticipate = null!;
    private RamRammingState ram = null!;

    public RamEnemyStates ramEnemyState { get; private set; }

    protected override void OnCreate()
    {
        base.OnCreate();
        chase = new FollowTargetToCallback(this, Anticipate, LeadTime);
        anticipate = new RamAnticipateState(this, LeadTime);
        ram = new RamRammingState(this);
    }

    public override void Play()
    {
        base.Play();
        Chase();
    }

    public override void Chase()
    {
        ChooseAnew();
        Begin(chase, RamEnemyStates.Chase);
    }

    public void Anticipate()
    {
        KeepHunting();
        Begin(anticipate, RamEnemyStates.Anticipate);
    }

    public void Ram() => Begin(ram, RamEnemyStates.Ram);

    protected override void ShowDash(float age) => TriggerAnimation(AnimatorHashes.Ramming);

    private void Begin(IState next, RamEnemyStates recorded)
    {
        ramEnemyState = recorded;
        ChangeAIState(next, (byte)recorded, target);
    }
}
