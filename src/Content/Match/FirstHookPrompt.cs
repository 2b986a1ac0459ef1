namespace Vorax.Content.Match;

/// <summary>Names the keys that set the player in motion.</summary>
internal sealed class FirstHookPrompt : Component
{
    /// <summary>Seconds for the first view of a place; who knows what to do needs no prompt.</summary>
    private const float Patience = 4;

    private readonly KeyText hook = new("level_intro_first_hook");
    private readonly KeyText pullBoth = new("level_intro_runway");
    private float shown;

    public static GameObject Add(GameObject parent)
    {
        var prompt = new GameObject("First hook prompt", parent);
        prompt.Add<FirstHookPrompt>();
        prompt.SetActive(false);
        return prompt;
    }

    protected override void OnEnable() => shown = -Patience;

    protected override void OnLateFrame()
    {
        if (TimeManager.isPaused)
            return;
        shown = Math.Min(1, shown + Clock.UnscaledDeltaTime);
        if (shown <= 0)
            return;
        var canvas = World.Overlay.Hud;
        float pulse = 0.8f + 0.2f * MathF.Sin((float)Clock.UnscaledTime * 3);
        using var here = canvas.Move(canvas.Center + new Vector2(0, 250), alpha: shown);
        bool isOnRunway = EntityManager.Instance?.player is { startOnHook: false };
        string words = (isOnRunway ? pullBoth : hook).GetValue();
        var style = new TextStyle(38, MenuColors.Ink.WithAlpha(pulse)) { Align = TextAlign.Center, Anchor = TextAnchor.Middle };
        canvas.Box(Rect.Around(Vector2.Zero, TextMetrics.Measure(words, style).X + 52, 74), Color.Black.WithAlpha(0.55f), corner: 14);
        canvas.Text(words, Vector2.Zero, style);
    }
}
