namespace Vorax.Toolbox;

/// <summary>A message that goes by itself. Its clip for going ends with <see cref="Destroy"/>.</summary>
public sealed class HUDNotification : Component
{
    public ITextElement? notificationText;

    private Animator? animator;
    private Routine? hideRoutine;

    protected override void OnCreate() => animator = Get<Animator>();

    public void SetText(string text)
    {
        if (notificationText is not null)
            notificationText.Text = text;
    }

    /// <summary>After real seconds. The first call counts.</summary>
    public void Hide(float delay)
    {
        if (!Object.Active)
            Hide();
        else if (hideRoutine is not { IsRunning: true })
            hideRoutine = StartRoutine(HideLater(delay));
    }

    public void Hide() => animator?.SetTrigger(AnimatorHashes.Hide);

    public new void Destroy() => Object.Destroy();

    private IEnumerator<Wait> HideLater(float delay)
    {
        if (delay >= 0)
            yield return Wait.RealSeconds(delay);
        Hide();
    }
}
