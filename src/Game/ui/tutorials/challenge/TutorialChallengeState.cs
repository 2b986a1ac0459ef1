namespace Vorax.UI;

/// <summary>A stage that opens its part of the course and says what to do in it. It never moves on by itself.</summary>
public abstract class TutorialChallengeState : TutorialState
{
    public List<HookPoint> hookPoints = [];

    /// <summary>Gates on the way. The first one shows; each may bring the next.</summary>
    public List<Animator> boundaryAnimators = [];

    private Routine? popupSequenceRoutine;
    private int boundaries;
    private bool isListening;

    protected static TutorialManager manager => TutorialManager.Instance!;

    protected bool isHooked => player.isHooked;

    public override void SetActive(bool active, GrapplePlayer player)
    {
        base.SetActive(active, player);
        ListenToBoundaries();
        foreach (var point in hookPoints)
            point.isHookActive = active && point.startActive;
        for (int i = 0; i < boundaryAnimators.Count; i++)
            boundaryAnimators[i].SetBool(AnimatorHashes.IsActive, active && i == 0);
        popupSequenceRoutine?.Stop();
        if (active)
            popupSequenceRoutine = manager.StartRoutine(DoPopupSequence());
        else
            manager.tutorialPopup.HidePopup();
    }

    public override void ResetState() => SetActive(true, player);

    /// <summary>What the player is told, one thing after the other.</summary>
    protected abstract IEnumerator<Wait> DoPopupSequence();

    protected static void Say(string title, string text, string tip = "") =>
        manager.tutorialPopup.ShowPopup(new TutorialPopup.TutorialPopupInfo(title, text, tip));

    /// <summary>Says it until the player hooks on.</summary>
    protected static IEnumerator<Wait> SayUntilHook(string title, string text, string tip = "")
    {
        Say(title, text, tip);
        yield return Wait.Run(WaitForNext(static () => manager.hooks));
        manager.tutorialPopup.LetPopupGo();
    }

    protected static IEnumerator<Wait> WaitForUnhook() => WaitForNext(static () => manager.unhooks);

    protected IEnumerator<Wait> WaitForBoundary() => WaitForNext(() => boundaries);

    private static IEnumerator<Wait> WaitForNext(Func<int> count)
    {
        for (int before = count(); count() == before;)
            yield return Wait.Frame;
    }

    private void ListenToBoundaries()
    {
        if (isListening)
            return;
        isListening = true;
        foreach (var boundary in boundaryAnimators)
            boundary.Get<TriggerObject>()?.onTriggerEnter.Add(() => boundaries++);
    }
}
