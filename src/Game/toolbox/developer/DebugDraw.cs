/*
 * Draws short-lived lines through spawned line renderers. Circle hands equal radii to Ellipse,
 * which works out a closed ring of points and passes it to Line. Line creates a new object in the
 * current world for each call and has it destroy itself after the duration.
 */
namespace Vorax.Toolbox;

/// <summary>Lines in the world that show what a rule reckons with. Nothing else knows of them.</summary>
public static class DebugDraw
{
    private const float LineWidth = 0.15f;

    public static void Circle(int segments, Vector3 position, Vector3 forward, Vector3 up, float radius, Color color, float duration) =>
        Ellipse(segments, position, forward, up, radius, radius, color, duration);

    public static void Ellipse(
        int segments, Vector3 position, Vector3 forward, Vector3 up, float radiusX, float radiusY, Color color, float duration)
    {
        var rotation = Maths.LookRotation(forward, up);
        // One point more than there are segments, so that the last falls on the first and the ring
        // closes: 4 segments give 0, 90, 180, 270 and 360 degrees.
        var points = new Vector3[segments + 1];
        for (int i = 0; i <= segments; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / segments);
            points[i] = position + Vector3.Transform(new Vector3(sin * radiusX, cos * radiusY, 0), rotation);
        }
        Line(color, duration, points);
    }

    public static void Line(Color color, float duration, params ReadOnlySpan<Vector3> points)
    {
        var line = World.Current.Create("Debug line").Add<LineRenderer>();
        line.WidthFactor = LineWidth;
        line.Colors = new ColorGradient(color, color);
        line.SetPoints(points);
        line.CallLater(line.Object.Destroy, duration);
    }
}
