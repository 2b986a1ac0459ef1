namespace Vorax.UI;

/// <summary>A screen of a menu. Its clips for coming and going end with a call of <see cref="CompleteAnimation"/>.</summary>
public abstract class MenuControllerBase : Component
{
    private Animator? animator;

    /// <summary>It has come up and is not on its way out.</summary>
    public bool isVisible { get; set; }

    public bool isPlayingAnimation { get; set; }

    protected override void OnCreate() => animator = Get<Animator>();

    public void CompleteAnimation() => isPlayingAnimation = false;

    /// <summary>Brings the screen up; run it and wait for its end.</summary>
    public virtual IEnumerator<Wait> DoShowAnimation()
    {
        if (animator is not null && !animator.GetBool(AnimatorHashes.IsActive))
            yield return Wait.Run(Play(true));
        isVisible = true;
    }

    public virtual IEnumerator<Wait> DoHideAnimation()
    {
        isVisible = false;
        if (animator is not null && animator.GetBool(AnimatorHashes.IsActive))
            yield return Wait.Run(Play(false));
    }

    private IEnumerator<Wait> Play(bool active)
    {
        isPlayingAnimation = true;
        animator!.SetBool(AnimatorHashes.IsActive, active);
        if (Object.Active)
            animator.Advance(0);
        // Without its object there is no clip that could end.
        while (isPlayingAnimation && Object.Active)
            yield return Wait.Frame;
        isPlayingAnimation = false;
    }
}
