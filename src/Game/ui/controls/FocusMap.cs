using System.Numerics;
using Vorax.Engine;

namespace Vorax;

/// <summary>Finds the next control in a direction, as the player sees them.</summary>
public static class FocusMap
{
    /// <summary>How much worse a way to the side is than one straight on.</summary>
    private const float CostOfSide = 2.5f;
    private const float LeastWay = 0.004f;

    /// <summary>Where the focus begins: at what the player most likely wants, else at the upper left.</summary>
    public static UIElementBase? Begin(Camera eye, IReadOnlyList<UIElementBase> elements)
    {
        UIElementBase? best = null;
        float least = float.PositiveInfinity;
        for (int i = 0; i < elements.Count; i++)
        {
            if (!elements[i].canBeHovered || !TryPlace(eye, elements[i], out var spot))
                continue;
            if (elements[i].isPreferred)
                return elements[i];
            float cost = spot.Middle.X - spot.Middle.Y * 2;
            if (cost < least)
                (best, least) = (elements[i], cost);
        }
        return best;
    }

    public static UIElementBase? Next(Camera eye, IReadOnlyList<UIElementBase> elements, UIElementBase from, Vector2 way)
    {
        if (!TryPlace(eye, from, out var start))
            return null;
        UIElementBase? best = null;
        float least = float.PositiveInfinity;
        for (int i = 0; i < elements.Count; i++)
        {
            if (elements[i] == from || !elements[i].canBeHovered || !TryPlace(eye, elements[i], out var spot))
                continue;
            float cost = Cost(start, spot, way);
            if (cost < least)
                (best, least) = (elements[i], cost);
        }
        return best;
    }

    private static float Cost(in Spot from, in Spot to, Vector2 way)
    {
        var apart = to.Middle - from.Middle;
        float ahead = Vector2.Dot(apart, way);
        var side = new Vector2(way.Y, way.X);
        float aside = MathF.Abs(Vector2.Dot(apart, side));
        // Wide controls lie straight above one another however far their middles are apart.
        float widths = MathF.Abs(Vector2.Dot(from.Half + to.Half, side));
        aside = Math.Max(0, aside - widths * 0.8f) + aside * 0.1f;
        bool isAhead = ahead > LeastWay && ahead > aside * 0.3f;
        return isAhead ? ahead + CostOfSide * aside : float.PositiveInfinity;
    }

    private static bool TryPlace(Camera eye, UIElementBase element, out Spot spot)
    {
        spot = default;
        var middle = eye.WorldToViewport(element.Position);
        if (middle.Z <= 0)
            return false;
        var size = element.Get<BoxCollider>() is { } area ? area.Size / 2 : Vector3.Zero;
        var corner = eye.WorldToViewport(element.Object.TransformPoint(size));
        var scale = new Vector2(eye.Aspect, 1);
        spot = new Spot(
            new Vector2(middle.X, middle.Y) * scale,
            Vector2.Abs(new Vector2(corner.X - middle.X, corner.Y - middle.Y)) * scale);
        return true;
    }

    /// <param name="Middle">In heights of the picture, x to the right and y up.</param>
    /// <param name="Half">Half its width and height.</param>
    private readonly record struct Spot(Vector2 Middle, Vector2 Half);
}
