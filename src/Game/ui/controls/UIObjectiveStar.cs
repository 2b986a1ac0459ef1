namespace Vorax.UI;

/// <summary>One side objective of a level: what it asks, and whether it was reached.</summary>
public sealed class UIObjectiveStar : Component
{
    public TextLocalizationController? labelText;

    private Animator? animator;

    protected override void OnCreate() => animator = Get<Animator>();

    public void SetObjectiveText(LocalizableString localizableString) => labelText?.SetString(localizableString);

    public void SetVisible(bool visible)
    {
        animator?.SetBool(AnimatorHashes.Visible, visible);
        animator?.Advance(0);
    }

    public bool isShownAchieved => animator is not null && animator.GetBool(AnimatorHashes.Visible) && animator.GetBool(AnimatorHashes.Achieved);

    public void SetAchieved(bool achieved) => animator?.SetBool(AnimatorHashes.Achieved, achieved);
}
