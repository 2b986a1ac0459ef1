namespace Vorax.UI;

/// <summary>A thin line across the picture from words to the thing that they are about.</summary>
public static class PointingLine
{
    private const float Radius = 26;
    private const float Width = 2.5f;

    /// <summary>Nothing is drawn so near to the aim: whoever has the thing there needs no line.</summary>
    private const float RoomForAim = 112;

    /// <param name="canvas">The HUD.</param>
    /// <param name="eye">Through which the thing is seen. Behind it nothing is drawn.</param>
    /// <param name="thing">In the world.</param>
    /// <param name="foot">Where the line begins, from the middle of the picture.</param>
    /// <param name="color">Of line and ring.</param>
    public static void Draw(Canvas canvas, Camera eye, Vector3 thing, Vector2 foot, Color color)
    {
        var inView = eye.WorldToViewport(thing);
        var mark = new Vector2(inView.X - 0.5f, 0.5f - inView.Y) * canvas.Size;
        var way = mark - foot;
        if (inView.Z <= 0 || way.Length() <= Radius)
            return;
        var direction = Vector2.Normalize(way);
        float length = Math.Min(way.Length() - Radius, UntilAim(foot, direction));
        canvas.Line(foot, foot + direction * length, Width, color.WithAlpha(0.6f));
        if (mark.Length() > RoomForAim + Radius)
            canvas.Ring(mark, Radius, Width, color.WithAlpha(0.9f));
    }

    private static float UntilAim(Vector2 foot, Vector2 direction)
    {
        float along = -Vector2.Dot(foot, direction);
        float aside = foot.LengthSquared() - along * along;
        float half = RoomForAim * RoomForAim - aside;
        return half > 0 && along > 0 ? along - MathF.Sqrt(half) : float.PositiveInfinity;
    }
}
