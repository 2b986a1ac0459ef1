namespace Vorax.Engine;

public sealed partial class Canvas
{
    /// <summary>Half the width of a hexagon that stands on a corner, for a radius of 1.</summary>
    public const float HexagonWidth = 0.8660254f;

    /// <summary>A filled box.</summary>
    /// <param name="area">Where.</param>
    /// <param name="paint">A colour or more.</param>
    /// <param name="corner">Radius of the corners.</param>
    /// <param name="slant">How far the top leans to the right, per unit of height.</param>
    public void Box(Rect area, in Paint paint, float corner = 0, float slant = 0) => Frame(area, 0, paint, corner, slant);

    /// <summary>The edge of a box: a line inside its area.</summary>
    public void Frame(Rect area, float line, in Paint paint, float corner = 0, float slant = 0)
    {
        var half = new Vector2(area.Width, area.Height) / 2;
        ref var item = ref Add(CanvasForm.Box, area.Center, Vector2.UnitX, half, paint);
        item.Corner = Math.Min(corner, Math.Min(half.X, half.Y));
        item.Line = line;
        item.Shape = slant;
    }

    /// <summary>A hexagon that stands on a corner. With a line it is drawn as its edge, inside.</summary>
    /// <param name="center">Its middle.</param>
    /// <param name="radius">From the middle to a corner.</param>
    /// <param name="paint">A colour or more.</param>
    /// <param name="line">Width of the edge; 0 fills it.</param>
    /// <param name="corner">Radius of the corners.</param>
    public void Hexagon(Vector2 center, float radius, in Paint paint, float line = 0, float corner = 0)
    {
        ref var item = ref Add(CanvasForm.Hexagon, center, Vector2.UnitX, new Vector2(radius * HexagonWidth, radius), paint);
        item.Corner = corner;
        item.Line = line;
    }

    public void Circle(Vector2 center, float radius, in Paint paint) =>
        Box(Rect.Around(center, radius * 2, radius * 2), paint, radius);

    /// <summary>A circle drawn as a line inside its radius.</summary>
    public void Ring(Vector2 center, float radius, float line, in Paint paint) =>
        Frame(Rect.Around(center, radius * 2, radius * 2), line, paint, radius);

    /// <summary>A part of a ring. Degrees run clockwise from the top.</summary>
    public void Arc(Vector2 center, float radius, float line, float from, float to, in Paint paint)
    {
        float half = (to - from) / 2 * Maths.DegreesToRadians;
        var (sin, cos) = MathF.SinCos((from + to) / 2 * Maths.DegreesToRadians);
        ref var item = ref Add(CanvasForm.Arc, center, new Vector2(sin, -cos), new Vector2(radius), paint);
        item.Line = line;
        item.Shape = Math.Clamp(MathF.Abs(half), 0, MathF.PI);
    }

    /// <summary>A line with round ends.</summary>
    public void Line(Vector2 from, Vector2 to, float width, in Paint paint)
    {
        var way = to - from;
        float length = way.Length();
        var axis = length > 0 ? way / length : Vector2.UnitX;
        ref var item = ref Add(CanvasForm.Box, (from + to) / 2, axis, new Vector2(length + width, width) / 2, paint);
        item.Corner = width / 2;
    }

    public void Picture(Texture texture, Rect area, Color tint, float corner = 0) =>
        Picture(texture, area, tint, new Vector4(0, 0, 1, 1), corner);

    /// <summary>A part of a texture, given by its left, top, right and bottom from 0 to 1.</summary>
    public void Picture(Texture texture, Rect area, Color tint, Vector4 part, float corner = 0)
    {
        var half = new Vector2(area.Width, area.Height) / 2;
        ref var item = ref Add(CanvasForm.Picture, area.Center, Vector2.UnitX, half, tint);
        item.Corner = Math.Min(corner, Math.Min(half.X, half.Y));
        item.Uv = part;
        pictures.Add(texture);
    }
}
