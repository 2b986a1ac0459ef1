namespace Vorax.Campaign;

/// <summary>A tip that is shown as long as it takes to read it. Time stands still meanwhile.</summary>
public sealed class SimpleUnlockExperience : UnlockExperience
{
    /// <summary>Seconds of real time before the player's eyes.</summary>
    public float waitTime = 5;

    public override void Cleanup()
    {
        base.Cleanup();
        LetPlayerGo();
    }

    public override IEnumerator<Wait> DoUnlock()
    {
        HoldPlayer();
        onVisible.Raise(true);
        OfferToContinue();
        World.Sound.Post("UI_Window_From_Side_Tip", Object);
        Speak();
        for (float left = waitTime; left > 0 && !pressedContinue; left -= watchedTime)
            yield return Wait.Frame;
    }
}
