namespace Vorax.Campaign;

/// <summary>
/// Shows an enemy or a weapon that the player has met for the first time: a dark form rises, bursts into what it is, and tells about
/// itself.
/// </summary>
public sealed class CodexUnlockExperience : UnlockExperience
{
    public enum CodexType
    {
        Enemy = 0,
        Weapon = 1,
    }

    private const float RiseTime = 2;
    private const float FarewellTime = 0.3f;

    public TextLocalizationController? titleType;
    public TextLocalizationController? title;
    public TextLocalizationController? description;
    public ModelStand modelStand = null!;

    /// <summary>Fills while nobody presses anything; then the game goes on by itself.</summary>
    public IFillElement? loadingBar;
    public float timeUntilSkip = 15;

    /// <summary>The dark form has burst.</summary>
    public readonly AuthoredEvent onRevealed = new();

    private CodexInfo? info;
    private CodexType codexType;

    private bool KeepColorFilter => registry.PeekNextExperience()?.Specimen.Get<CodexUnlockExperience>() is not null;

    public void Fill(CodexInfo shown, CodexType type) => (info, codexType, audioData) = (shown, type, shown.audioData);

    public override void Cleanup()
    {
        base.Cleanup();
        modelStand.Clear();
        if (UnlockManager.Instance is not null && !KeepColorFilter)
            ColorFilter.Instance?.SetActiveColorFilter(ColorFilter.ColorFilterChannel.Slowmo, 0);
        LetPlayerGo();
    }

    public override IEnumerator<Wait> DoUnlock()
    {
        HoldPlayer();
        if (info!.colorFilterData is { } filter)
            ColorFilter.Instance?.SetActiveColorFilterToCustom(filter, 1);
        titleType?.SetStringId(codexType == CodexType.Weapon ? "unlock_codex_new_weapon" : "unlock_codex_new_enemy");
        title?.ClearValue();
        description?.ClearValue();
        while (!TimeManager.readyToUnpause)
            yield return Wait.Frame;
        onVisible.Raise(true);
        modelStand.Show(info.modelPrefabLocked);
        World.Sound.Post("UI_Unlock_Riser", Object);
        pressedContinue = false;
        for (float left = RiseTime; left > 0 && !pressedContinue; left -= watchedTime)
            yield return Wait.Frame;

        Reveal(info);
        pressedContinue = false;
        for (float waited = 0; waited < timeUntilSkip && !pressedContinue; waited += watchedTime)
        {
            ShowWaited(waited / timeUntilSkip);
            yield return Wait.Frame;
        }
        continueButton?.SetVisible(false);
        onVisible.Raise(false);
        yield return Wait.RealSeconds(FarewellTime);
    }

    private void Reveal(CodexInfo info)
    {
        modelStand.Show(info.modelPrefab);
        title?.SetStringId(info.displayTitleStringId);
        description?.SetStringId(info.descriptionStringId);
        World.Sound.Post("UI_Unlock_Impact", Object);
        onRevealed.Raise();
        Speak();
        continueButton?.SetVisible(true);
    }

    private void ShowWaited(float share)
    {
        if (loadingBar is not null)
            loadingBar.fill = share;
    }
}
