namespace Vorax.Enemies;

public enum StingerEnemyStates
{
    Chase = 0,
    Anticipate = 1,
    Sting = 2,
}

/// <summary>Faster than most players, it follows them everywhere; only while it stings does its sting hurt.</summary>
public sealed class StingerEnemy : DashingEnemy
{
    private const float moveSpeedDefault = 50;
    private const float moveSpeedHardMode = 70;

    public float stingSpeed = 40;
    public float stingDistance = 30;

    /// <summary>Off but for the sting.</summary>
    public Collider? attackCollider;
    public SoundEvent? loopSound;

    public StingerEnemyStates stingerEnemyState => (StingerEnemyStates)state;

    protected override void OnCreate()
    {
        base.OnCreate();
        SetStingActive(false);
        chase = new FollowTargetToCallback(this, Anticipate);
        anticipate = new StingerAnticipateState(this);
        dash = new StingerStingState(this);
    }

    public override void Initialize()
    {
        base.Initialize();
        loopSound?.TriggerSound();
    }

    public override void Cleanup()
    {
        base.Cleanup();
        loopSound?.StopSound();
    }

    protected override void SetDifficultySettings(LevelSettings.Difficulty difficulty)
    {
        base.SetDifficultySettings(difficulty);
        if (movementController?.movementSettings is { } settings)
            settings.moveSpeed = difficulty == LevelSettings.Difficulty.Hard ? moveSpeedHardMode : moveSpeedDefault;
    }

    public void Sting() => Dash();

    internal void SetStingActive(bool isActive)
    {
        if (attackCollider is not null)
            attackCollider.Enabled = isActive;
    }

    protected override void ShowDash(float age)
    {
        TriggerAnimation(AnimatorHashes.Stinging);
        PostNews("Enemy_Vorax_Enemy_Charge", age);
    }
}
