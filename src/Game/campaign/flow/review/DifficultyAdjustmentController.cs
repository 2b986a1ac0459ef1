using Difficulty = Vorax.LevelSettings.Difficulty;

namespace Vorax.Campaign;

/// <summary>Asks whether the player wants to go on with another difficulty.</summary>
public sealed class DifficultyAdjustmentController : Component
{
    /// <summary>On the object that is seen.</summary>
    public Animator animator = null!;

    /// <summary>Its first variable is the difficulty that is offered.</summary>
    public TextLocalizationController? titleText;

    /// <summary>Its first variable is the present difficulty.</summary>
    public TextLocalizationController? subtitleText;
    public UIButton buttonNeverShowThis = null!;
    public UIButton buttonNo = null!;
    public UIButton buttonYes = null!;

    private Difficulty currentDifficultySettings;
    private Difficulty recommendedDifficultySettings;
    private Action? onComplete;

    protected override void OnCreate()
    {
        buttonYes.onPressed.Add(ButtonYes_OnClick);
        buttonNo.onPressed.Add(ButtonNo_OnClick);
        buttonNeverShowThis.onPressed.Add(ButtonNeverShowThis_OnClick);
        if (LocalizationManager.Instance is { } texts)
            texts.OnLanguageChanged += UpdateTexts;
        SetActive(false, Difficulty.Normal, Difficulty.Normal, null);
    }

    protected override void OnDestroy()
    {
        if (LocalizationManager.Instance is { } texts)
            texts.OnLanguageChanged -= UpdateTexts;
    }

    public void SetActive(bool active, Difficulty current, Difficulty recommended, Action? onComplete)
    {
        currentDifficultySettings = current;
        recommendedDifficultySettings = recommended;
        this.onComplete = onComplete;
        animator.Object.SetActive(active);
        foreach (var button in (ReadOnlySpan<UIButton>)[buttonNeverShowThis, buttonNo, buttonYes])
        {
            button.SetVisible(active);
            button.SetEnabled(active);
            button.SetFocused(active && button == buttonYes);
        }
        if (!active)
            return;
        animator.SetBool(AnimatorHashes.IsActive, true);
        animator.Advance(0);
        UpdateTexts();
    }

    public void ButtonYes_OnClick()
    {
        LevelSettings.difficulty = recommendedDifficultySettings;
        ProgressManager.SetDifficulty(recommendedDifficultySettings);
        Hide();
    }

    public void ButtonNo_OnClick() => Hide();

    public void ButtonNeverShowThis_OnClick()
    {
        GameSettingsManager.showDifficultyAdjustmentsUI = false;
        Hide();
    }

    /// <summary>Whatever the answer was, the review goes on.</summary>
    public void Hide()
    {
        var next = onComplete;
        SetActive(false, Difficulty.Normal, Difficulty.Normal, null);
        next?.Invoke();
    }

    private void UpdateTexts()
    {
        titleText?.UpdateVariable(0, NameOf(recommendedDifficultySettings));
        subtitleText?.UpdateVariable(0, NameOf(currentDifficultySettings));
    }

    private static string NameOf(Difficulty difficulty) =>
        LocalizationManager.Instance?.GetString(LocalizationManager.GetDifficultySettingsId(difficulty)).ToUpperInvariant() ?? "";
}
