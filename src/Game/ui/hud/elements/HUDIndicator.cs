namespace Vorax.UI;

/// <summary>Marks a missile: how far away it is and how long it will still fly.</summary>
public sealed class HUDIndicator : Component
{
    public ITextElement? distanceText;
    public GameObject? warningObject;

    private Animator? animator;

    protected override void OnCreate() => animator = Get<Animator>();

    public void SetVisible(bool visible) => animator?.SetBool(AnimatorHashes.IsVisible, visible);

    public void Indicate() => animator?.SetTrigger(AnimatorHashes.Indicate);

    public void SetWarningActive(bool active) => warningObject?.SetActive(active);

    public void SetDistanceAndLifespan(float distance, float lifespan)
    {
        if (distanceText is null)
            return;
        var text = new LetterWriter(stackalloc char[32]);
        text.Add(distance, "N0");
        text.Add(" m\n");
        // What has burnt out may still hang in the air.
        text.Add(Math.Max(lifespan, 0), "N0");
        text.Add(" s");
        distanceText.Write(text.Written);
    }
}
