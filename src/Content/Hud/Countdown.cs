namespace Vorax.Content.Hud;

/// <summary>The last seconds of a pause, large around the aim; or of a wait, above it.</summary>
internal sealed class Countdown : HudText
{
    /// <summary>Of the hexagon, for letters of size 1.</summary>
    private const float Radius = 0.8f;

    private const float TitleHeight = -305;
    private const float SecondsHeight = -194;

    /// <summary>It tells when a pause ends. All others give way to menus.</summary>
    private bool isOfPause;

    protected override float Shown => Text.Length == 0 ? 0 : isOfPause ? 1 : base.Shown;

    public static HudText Add(GameObject hud)
    {
        var countdown = Add<Countdown>(hud, "Countdown", Anchors.Middle, Vector2.Zero, 120, MatchColors.Ink);
        countdown.isOfPause = true;
        return countdown;
    }

    /// <summary>With a line above it that says what is about to happen.</summary>
    public static HUDTimeCountdown AddTitled(GameObject hud)
    {
        var countdown = new GameObject("Titled countdown", hud).Add<HUDTimeCountdown>();
        countdown.tmpSeconds = Add<Countdown>(countdown.Object, "Seconds", Anchors.Middle, new Vector2(0, SecondsHeight), 62, MatchColors.Ink);
        countdown.tmpTitle = Add(countdown.Object, "Title", Anchors.Middle, new Vector2(0, TitleHeight), 40, MatchColors.Ink);
        return countdown;
    }

    protected override void Draw(Canvas canvas)
    {
        float beat = News * News * News;
        canvas.Hexagon(Vector2.Zero, Radius * Style.Size * (1.7f - 0.3f * beat), MatchColors.Light.WithAlpha(0.25f + 0.75f * beat), line: 4);
        canvas.Text(Text, Vector2.Zero, Style with { Size = Style.Size * (1 + 0.25f * beat), Weight = TextWeight.Light, Glow = MatchColors.Light.WithAlpha(0.5f) });
    }
}
