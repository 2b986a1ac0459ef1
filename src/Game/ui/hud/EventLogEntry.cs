namespace Vorax.UI;

/// <summary>A line of news put together from parts. It is read for a while, fades and goes back to its pool.</summary>
public sealed class EventLogEntry : Component, IPoolable
{
    private const float lifeTime = 3;
    private const float fadeOutDuration = 0.5f;

    /// <summary>Carries a text, and a <see cref="TextLocalizationController"/> for those that follow the language.</summary>
    public Template textPrefab = null!;

    private readonly List<TextRenderer> texts = [];
    private float alpha = 1;
    private Routine? fade;

    public void Initialize()
    {
        SetAlpha(1);
        CallLater(FadeOutAndDespawn, lifeTime);
    }

    public void Cleanup()
    {
        Object.CancelDelayedCalls();
        fade?.Stop();
        for (int i = Object.Children.Count - 1; i >= 0; i--)
            SimplePool.Despawn(Object.Children[i]);
        texts.Clear();
    }

    public void Unload() { }

    public void AddString(string text) => SpawnEntryObject<TextRenderer>(textPrefab).Text = text;

    public void AddLocalizableString(LocalizableString text) => SpawnEntryObject<TextLocalizationController>(textPrefab).SetString(text);

    private T SpawnEntryObject<T>(Template template) where T : class
    {
        var part = SimplePool.Spawn(template);
        part.SetParent(Object);
        part.SetLocalPose(Vector3.Zero, Quaternion.Identity);
        part.LocalScale = Vector3.One;
        if (part.Get<TextRenderer>() is { } text)
        {
            text.Alpha = alpha;
            texts.Add(text);
        }
        return part.Get<T>()!;
    }

    public void FadeOutAndDespawn()
    {
        if (fade is not { IsRunning: true })
            fade = StartRoutine(DoFadeOutAndDespawn());
    }

    private IEnumerator<Wait> DoFadeOutAndDespawn()
    {
        while (alpha > 0)
        {
            SetAlpha(alpha - Clock.DeltaTime / fadeOutDuration);
            yield return Wait.Frame;
        }
        SimplePool.Despawn(Object);
    }

    private void SetAlpha(float value)
    {
        alpha = value;
        foreach (var text in texts)
            text.Alpha = Math.Max(0, value);
    }
}
