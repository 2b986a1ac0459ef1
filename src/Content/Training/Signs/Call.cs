namespace Vorax.Content.Training;

/// <summary>A few words that call for something to be done now.</summary>
internal sealed class Call : Sign
{
    private static readonly TextStyle Style = new(38, MenuColors.Ink) { Align = TextAlign.Center, Anchor = TextAnchor.Middle };

    private KeyText text = null!;

    // Whoever is still being told something reads that first: both stand at the lower edge.
    protected override float Shown => Place.Y > 0 && AudioManager.Instance?.announcerSubtitles?.displayController.textComponent.Text is { Length: > 0 } ? 0 : base.Shown;

    /// <param name="parent">Of the lesson.</param>
    /// <param name="textId">May name keys.</param>
    /// <param name="belowMiddle">Above it for numbers below 0.</param>
    public static Animator Add(GameObject parent, string textId, float belowMiddle)
    {
        var call = Add<Call>(parent, textId, Anchors.Middle, new Vector2(0, belowMiddle));
        call.text = new KeyText(textId, $"<b><color=#{MenuColors.Light.ToHex()}>", "</color></b>");
        return call.Animator;
    }

    protected override void Draw(Canvas canvas)
    {
        string words = text.GetValue();
        float pulse = 0.75f + 0.25f * MathF.Sin((float)Clock.UnscaledTime * 4);
        canvas.Box(Rect.Around(Vector2.Zero, TextMetrics.Measure(words, Style).X + 52, 70), Color.Black.WithAlpha(0.55f), corner: 14);
        canvas.Text(words, Vector2.Zero, Style with { Color = MenuColors.Ink.WithAlpha(pulse) });
    }
}
