using System.Numerics;
using Vorax.Engine;

namespace Vorax.Content.Hud;

/// <summary>The line above the aim that says what has just happened.</summary>
internal sealed class NewsLine : HudText
{
    private const float Size = 54;
    private const float Widest = 1100;

    protected override float Shown => TimeManager.isPaused ? 0 : Presence.Overlay;

    public static TextLocalizationController Add(GameObject hud)
    {
        var line = Add<NewsLine>(hud, "News", Anchors.Middle, new Vector2(0, -245), Size, MatchColors.Ink);
        return line.Object.Add<TextLocalizationController>();
    }

    protected override void Draw(Canvas canvas)
    {
        float arriving = 1 - Presence.Overlay;
        var style = Style with
        {
            Weight = TextWeight.Light,
            Tracking = 0.08f + 0.3f * arriving * arriving,
            Glow = MatchColors.Light.WithAlpha(0.45f),
            WrapWidth = Widest,
        };
        canvas.Text(Text, Vector2.Zero, style);
    }
}
