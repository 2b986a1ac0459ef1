namespace Vorax.Enemies;

/// <summary>A part of a larger enemy that must be shot off before the whole can be hurt.</summary>
public class Weakpoint : GrappleEnemy, IBreakablePart
{
    private static readonly int Restart = Animator.Hash("Restart");
    private static readonly int Deactivate = Animator.Hash("Deactivate");
    private static readonly int Disable = Animator.Hash("Disable");

    /// <summary>0 or less: the authored health holds on that difficulty too.</summary>
    public int easyModeHealth = -1;
    public int hardModeHealth = -1;

    /// <summary>Flashes to show where to shoot. Hidden while one's own menu is open.</summary>
    public Animator? threatIndicatorAnimator;

    private Animator? animator;
    /// <summary>Its health on Normal.</summary>
    public float initialHealth { get; set; }

    protected override void OnCreate()
    {
        initialHealth = healthMax;
        base.OnCreate();
        animator = Get<Animator>();
    }

    protected override void SetDifficultySettings(LevelSettings.Difficulty difficulty)
    {
        base.SetDifficultySettings(difficulty);
        SetHealth(difficulty, easyModeHealth, initialHealth, hardModeHealth);
    }

    public override void Initialize()
    {
        base.Initialize();
        threatIndicatorAnimator?.KeepStateWhileDisabled = true;
    }

    // A menu also opens where time goes on behind it.
    protected override void OnFrame()
    {
        base.OnFrame();
        threatIndicatorAnimator.OrNone()?.Object.SetActive(!PauseMenuController.holdsView);
    }

    public void IndicateWeakPoint() => threatIndicatorAnimator?.SetTrigger(Restart);

    protected override void ShowDeath()
    {
        base.ShowDeath();
        threatIndicatorAnimator?.ResetTrigger(Restart);
        threatIndicatorAnimator?.SetTrigger(Deactivate);
    }

    /// <summary>Whole again, from its spawn-in on.</summary>
    public override void Reset()
    {
        bool wasGone = lifeCycleState == LifeCycleState.Inactive;
        base.Reset();
        if (!wasGone)
            Initialize();
        ShowWhole();
    }

    public override void TakeBackDeath()
    {
        base.TakeBackDeath();
        ShowWhole();
    }

    private void ShowWhole()
    {
        animator?.ResetTrigger(Disable);
        animator?.Rebind();
    }
}
