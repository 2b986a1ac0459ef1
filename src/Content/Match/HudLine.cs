using Vorax.Campaign.HUD;
using Vorax.Engine;

namespace Vorax.Content.Match;

/// <summary>The line in the middle of the view that says what has just happened.</summary>
internal sealed class HudLine : Component, ITextElement
{
    private const float Stay = 2.6f;
    private const float Fade = 0.4f;

    private string text = "";
    private double since = double.NegativeInfinity;

    public string Text
    {
        get => text;
        set
        {
            text = value;
            since = Clock.UnscaledTime;
        }
    }

    public static void AddTo(GameObject rig)
    {
        var hud = new GameObject("HUD", rig);
        hud.Add<HudLine>();
        hud.Add<PlayerHUDController>().textOverlayText = hud.Add<TextLocalizationController>();
    }

    protected override void OnLateFrame()
    {
        float age = (float)(Clock.UnscaledTime - since);
        if (age > Stay)
            return;
        float shown = Math.Min(1, Math.Min(age, Stay - age) / Fade);
        var canvas = World.Overlay.Hud;
        canvas.Text(text, canvas.Center with { Y = 300 }, new TextStyle(72, Board.Ink.WithAlpha(shown))
        {
            Align = TextAlign.Center,
            Anchor = TextAnchor.Middle,
            Weight = TextWeight.Light,
            Tracking = 0.08f + 0.04f * age,
            Glow = Board.Accent.WithAlpha(0.5f * shown),
        });
    }
}
