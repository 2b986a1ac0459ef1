using Vorax.HUD;

namespace Vorax.Content.Hud;

/// <summary>A red bracket around a missile with its distance and the seconds that it has left.</summary>
internal sealed class MissileMark : Component, ITextElement
{
    private const float Size = 30;

    private readonly ChangingText text = new();
    private GameObject warning = null!;
    private bool isShown;

    public string Text
    {
        get => text.ToString();
        set => Write(value);
    }

    public void Write(ReadOnlySpan<char> value) => text.Set(value);

    public static HUDIndicator Add(GameObject hud)
    {
        var root = new GameObject("Missile mark", hud);
        var mark = root.Add<MissileMark>();
        mark.warning = new GameObject("Warning", root);
        var animator = root.Add<Animator>();
        var hidden = animator.Base.State("Hidden");
        var shown = animator.Base.State("Shown", new Clip(0.1f).Move(Animated.Switch(false, on => mark.isShown = on), static _ => true));
        hidden.To(shown).When("isVisible");
        shown.To(hidden).WhenNot("isVisible");
        var indicator = root.Add<HUDIndicator>();
        indicator.distanceText = mark;
        indicator.warningObject = mark.warning;
        return indicator;
    }

    protected override void OnLateFrame()
    {
        float shown = World.Shared<HudPresence>().Figures;
        if (!isShown || shown <= 0 || World.Drawing.MainCamera is not { } eye)
            return;
        var inView = eye.WorldToViewport(Position);
        if (inView.Z <= 0)
            return;
        var canvas = World.Overlay.Hud;
        float beat = warning.ActiveSelf ? 1 + 0.2f * MathF.Sin((float)Clock.UnscaledTime * 18) : 1;
        using var here = canvas.Move(new Vector2(inView.X * canvas.Width, (1 - inView.Y) * Canvas.Height), scale: beat, alpha: shown);
        canvas.Hexagon(Vector2.Zero, Size, MatchColors.Danger, line: 4);
        canvas.Text(text.Letters, new Vector2(Size + 12, 0), new TextStyle(22, MatchColors.Danger) { Anchor = TextAnchor.Middle });
    }
}
