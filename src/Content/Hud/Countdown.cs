using Vorax.HUD;

namespace Vorax.Content.Hud;

/// <summary>The last seconds of a pause, large around the aim.</summary>
internal sealed class Countdown : HudText
{
    private const float Radius = 96;
    private const float TitleHeight = -190;

    protected override float Shown => Text.Length > 0 ? 1 : 0;

    public static HudText Add(GameObject hud) => Add<Countdown>(hud, "Countdown", Anchors.Middle, Vector2.Zero, 120, MatchColors.Ink);

    /// <summary>With a line above it that says what is about to happen.</summary>
    public static HUDTimeCountdown AddTitled(GameObject hud)
    {
        var countdown = new GameObject("Titled countdown", hud).Add<HUDTimeCountdown>();
        countdown.tmpSeconds = Add(countdown.Object);
        countdown.tmpTitle = Add(countdown.Object, "Title", Anchors.Middle, new Vector2(0, TitleHeight), 40, MatchColors.Ink);
        return countdown;
    }

    protected override void Draw(Canvas canvas)
    {
        float beat = News * News * News;
        canvas.Hexagon(Vector2.Zero, Radius * (1.7f - 0.3f * beat), MatchColors.Light.WithAlpha(0.25f + 0.75f * beat), line: 4);
        canvas.Text(Text, Vector2.Zero, Style with { Size = Style.Size * (1 + 0.25f * beat), Weight = TextWeight.Light, Glow = MatchColors.Light.WithAlpha(0.5f) });
    }
}
