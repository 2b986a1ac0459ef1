namespace Vorax.UI;

/// <summary>Shows one hint after the other; the one before leaves first. Its hide animation ends with a call of <see cref="Animation_Inactive"/>.</summary>
public sealed class TutorialPopup : Component
{
    /// <summary>All are ids of texts. Description and tip may name keys.</summary>
    public sealed record TutorialPopupInfo(string subtitleText, string descriptionText, string tipText = "", float? popupDuration = null);

    // Each may be missing.
    public TextLocalizationController? subtitleTextMesh;
    public KeyTextController? descriptionTextMesh;
    public KeyTextController? tipTextMesh;

    private Animator? animator;
    private Routine? showPopupRoutine;
    private bool isShown;

    public bool isActive
    {
        get => isShown;
        set
        {
            isShown = value;
            animator?.SetBool(AnimatorHashes.IsActive, value);
        }
    }

    protected override void OnCreate() => animator = Get<Animator>();

    public void ShowPopup(TutorialPopupInfo popupInfo)
    {
        showPopupRoutine?.Stop();
        Object.SetActive(true);
        showPopupRoutine = StartRoutine(Show(popupInfo));
    }

    public void HidePopup()
    {
        LetPopupGo();
        Object.SetActive(false);
    }

    /// <summary>It leaves by its own animation, which may take its time.</summary>
    public void LetPopupGo()
    {
        showPopupRoutine?.Stop();
        // Nothing is left that the next one would have to wait for.
        isActive = false;
    }

    public void Animation_Inactive() => isShown = false;

    private IEnumerator<Wait> Show(TutorialPopupInfo info)
    {
        if (isShown)
            animator?.SetBool(AnimatorHashes.IsActive, false);
        while (isShown && animator is not null)
            yield return Wait.Frame;
        subtitleTextMesh?.SetStringId(info.subtitleText);
        descriptionTextMesh?.SetStringId(info.descriptionText);
        tipTextMesh?.SetStringId(info.tipText);
        isActive = true;
        if (info.popupDuration is not { } duration)
            yield break;
        yield return Wait.Seconds(duration);
        animator?.SetBool(AnimatorHashes.IsActive, false);
    }
}
