using Vorax.Content.Hud;
using Vorax.Content.Menus;

namespace Vorax.Content.Online;

/// <summary>Where the player reads what he has earned: aside, below the height of his eyes.</summary>
internal sealed class GainedLines : Component
{
    private static readonly Vector3 Place = new(1.1f, -0.62f, 0);

    private static readonly Template Words = new("Gain", static words =>
    {
        var text = words.Add<TextRenderer>();
        text.IsOnTop = true;
        text.Style = new TextStyle(0.088f, MatchColors.Gold) { Anchor = TextAnchor.Middle, Outline = Color.Black.WithAlpha(0.75f), OutlineWidth = 0.14f };
    });

    private static readonly Template Line = new("Gain line", static line => line.Add<EventLogEntry>().textPrefab = Words);

    public static void Add(GameObject hud)
    {
        var root = new GameObject("Gains", hud);
        root.Add<GainedLines>();
        var log = root.Add<EventLog>();
        log.entryContainer = new GameObject("Lines", FitToView.Add(root)) { LocalPosition = Place };
        log.eventLogEntryPrefab = Line;
    }

    protected override void OnLateFrame()
    {
        if (World.Drawing.MainCamera is not { } eye)
            return;
        Object.SetPose(eye.Position, eye.Rotation);
        // A menu has the view to itself.
        Object.LocalScale = PauseMenuController.holdsView ? Vector3.Zero : Vector3.One;
    }
}
