namespace Vorax.UI;

// Back to a new player: asked first, told afterwards, then the program begins anew.
public sealed partial class GameSettingsController
{
    private const float UntilRestart = 1;

    /// <summary>Asks whether it is meant.</summary>
    public UIContainer containerSectionResetProgressPanel1 = null!;

    /// <summary>Says that it is done.</summary>
    public UIContainer containerSectionResetProgressPanel2 = null!;

    public void AskForReset()
    {
        if (!showsControls)
            return;
        Enter(Section.ResetProgress);
        SetNavigationVisible(false);
        SetPages(null);
        containerSectionResetProgressPanel1.SetVisible(true);
    }

    public void ResetProgress()
    {
        SaveDataUtility.ClearAll();
        // Nobody has chosen a vignette: no need to show what it looks like.
        EndPreview();
        containerSectionResetProgressPanel1.SetVisible(false);
        containerSectionResetProgressPanel2.SetVisible(true);
    }

    public void AcceptProgressReset() => StartRoutine(Restart());

    public void RevertToPreviousSection()
    {
        HideResetPanels();
        SetNavigationVisible(showsControls);
        navigationTogglesButtonGroup.SetToggled((int)previousSection);
    }

    private void HideResetPanels()
    {
        containerSectionResetProgressPanel1.SetVisible(false);
        containerSectionResetProgressPanel2.SetVisible(false);
    }

    private IEnumerator<Wait> Restart()
    {
        containerSectionResetProgressPanel2.SetVisible(false);
        // Nobody begins anew in the middle of a visit. Meanwhile a death may close these settings, and all that they had begun.
        if (HeadlessNetworkManager.singleton is { } visit)
        {
            visit.LeaveFor(SplashManager.BootScene);
            yield break;
        }
        ScreenFade.Instance.FadeOut(-1);
        yield return Wait.RealSeconds(UntilRestart);
        World.Scenes.LoadAsync(SplashManager.BootScene);
    }
}
