namespace Vorax.Campaign;

/// <summary>Asks whether the player would like to say elsewhere what he thinks of the game.</summary>
public sealed class ReviewUnlockExperience : UnlockExperience
{
    public UIButton yesButton = null!;
    public UIButton noButton = null!;

    private bool hasChosen;

    public override bool canPlay => true;

    protected override void OnCreate()
    {
        base.OnCreate();
        yesButton.onPressed.Add(ChooseYes);
        noButton.onPressed.Add(ChooseNo);
    }

    public override void Initialize()
    {
        base.Initialize();
        hasChosen = false;
        ShowButtons(false);
    }

    public override void Cleanup()
    {
        base.Cleanup();
        ShowButtons(false);
    }

    public override IEnumerator<Wait> DoUnlock()
    {
        AnalyticsManager.Instance?.ReviewModalOpened();
        onVisible.Raise(true);
        ShowButtons(true);
        while (!hasChosen)
            yield return Wait.Frame;
    }

    public void ChooseYes()
    {
        ServiceAddresses.Instance.OpenReviewPage();
        Choose(true);
    }

    public void ChooseNo() => Choose(false);

    private void Choose(bool yes)
    {
        if (hasChosen)
            return;
        hasChosen = true;
        AnalyticsManager.Instance?.ReviewModalChoiceSelected(yes);
    }

    private void ShowButtons(bool shown)
    {
        yesButton.SetVisible(shown);
        noButton.SetVisible(shown);
    }
}
