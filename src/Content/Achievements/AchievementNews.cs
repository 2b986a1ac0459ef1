using System.Numerics;
using Vorax.Campaign;
using Vorax.Engine;

namespace Vorax.Content.Achievements;

/// <summary>Tells of an achievement in a corner, where it hides no enemy. Several come one after the other.</summary>
internal sealed class AchievementNews : Component
{
    private const float Seconds = 5;
    private const float Coming = 0.35f;
    private const float Width = 470;
    private const float Height = 92;
    private const float Margin = 36;

    private static readonly TextStyle Small = new(19, MenuColors.Gold) { Anchor = TextAnchor.Middle, Tracking = 0.12f };
    private static readonly TextStyle Title = new(30, MenuColors.Ink) { Anchor = TextAnchor.Middle };

    private readonly Queue<AchievementBase> waiting = [];
    private string title = "";
    private string kind = "";
    private float shown = Seconds;

    protected override void OnStart() => Get<AchievementManager>()!.OnAchievementUnlocked += waiting.Enqueue;

    protected override void OnLateFrame()
    {
        if (shown >= Seconds && !Begin())
            return;
        shown += Clock.UnscaledDeltaTime;
        float arrived = Maths.SmoothStep(0, 1, Math.Min(shown, Seconds - shown) / Coming);
        if (arrived > 0)
            Draw(World.Overlay.Top, arrived);
    }

    private bool Begin()
    {
        if (!waiting.TryDequeue(out var next))
            return false;
        title = next.title();
        kind = new LocalizableString("achievement_unlocked").GetValue();
        shown = 0;
        World.Sound.Post("UI_Skill_Unlocked", Object);
        return true;
    }

    private void Draw(Canvas canvas, float arrived)
    {
        var area = new Rect(canvas.Width - (Width + Margin) * arrived, Margin, Width, Height);
        using var fade = canvas.Fade(arrived);
        canvas.Box(area, Paint.Down(MenuColors.Glass.WithAlpha(0.9f), MenuColors.DeepGlass.WithAlpha(0.95f)), 14);
        canvas.Frame(area, 2, MenuColors.Gold.WithAlpha(0.7f), 14);
        canvas.Icon(Icons.Trophy, new Vector2(area.X + 50, area.Center.Y), 44, MenuColors.Gold);
        canvas.Text(kind, new Vector2(area.X + 98, area.Y + 28), Small);
        canvas.Text(title, new Vector2(area.X + 98, area.Y + 62), Title);
    }
}
