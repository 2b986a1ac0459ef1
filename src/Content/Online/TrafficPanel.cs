/*
 * Shows the network's traffic as two lines and three texts on a panel that floats before the
 * camera. Add builds the panel hidden and hands its renderers to a NetworkDiagnosticsController;
 * after that OnFrame toggles it by key and OnLateFrame keeps it in view.
 */
using System.Diagnostics;

namespace Vorax.Content.Online;

/// <summary>F3 in a hub of a developer's build: what comes and goes, before the player's eyes.</summary>
internal sealed class TrafficPanel : Component
{
    private const Control Key = Control.F3;
    private const float LineWidth = 0.006f;

    private static readonly Vector3 Place = new(-1.35f, 0.25f, 2);
    private static readonly TextStyle Words = new(0.04f, Color.White) { WrapWidth = 1.4f };

    private GameObject panel = null!;

    /// <summary>
    /// Without the DEBUG symbol the compiler drops the calls to this method, so neither the panel
    /// nor the testing script comes into being.
    /// </summary>
    [Conditional("DEBUG")]
    public static void Add(GameObject root)
    {
        var carrier = new GameObject("Traffic", root);
        carrier.Add<MultiplayerTestingScript>();
        // The component sits on the carrier and not on the panel, so switching the panel off does
        // not switch off what listens for the key.
        var panel = carrier.Add<TrafficPanel>().panel = new GameObject("Panel", carrier);
        panel.SetActive(false);
        var controller = panel.Add<NetworkDiagnosticsController>();
        controller.lineRendererReceived = AddLine(panel, PlayerColors.Light);
        controller.lineRendererSent = AddLine(panel, PlayerColors.Heat);
        controller.tmpReceived = AddText(panel, -0.06f);
        controller.tmpSent = AddText(panel, -0.2f);
        controller.tmpPing = AddText(panel, -0.34f);
    }

    protected override void OnFrame()
    {
        if (World.Devices[Key].Pressed)
            panel.SetActive(!panel.Active);
    }

    protected override void OnLateFrame()
    {
        // Place is meant in the space of the eye, 2 ahead of it, and is turned into a world pose
        // anew in each frame. Nothing moves while the panel is hidden or there is no main camera.
        if (panel.Active && World.Drawing.MainCamera is { } eye)
            panel.SetPose(eye.Object.TransformPoint(Place), eye.Object.Rotation);
    }

    private static LineRenderer AddLine(GameObject panel, Color color)
    {
        var line = new GameObject("Line", panel).Add<LineRenderer>();
        // Points count from the panel, so the curve travels with it.
        line.UsesWorldSpace = false;
        line.WidthFactor = LineWidth;
        line.Colors = new ColorGradient(color, color);
        return line;
    }

    private static TextRenderer AddText(GameObject panel, float y)
    {
        var text = new GameObject("Text", panel) { LocalPosition = new Vector3(0, y, 0) }.Add<TextRenderer>();
        text.IsOnTop = true;
        text.Style = Words;
        return text;
    }
}
