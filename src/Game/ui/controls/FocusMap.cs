namespace Vorax.UI;

/// <summary>
/// Finds the next control in a direction, as the player sees them. Up and down go from line to line, left and right stay in
/// the line; whoever is in a group first goes through the group.
/// </summary>
public static class FocusMap
{
    private const float CostOfSideInColumn = 0.15f;
    private const float CostOfOtherColumn = 4;
    private const float CostOfSideInLine = 4;

    /// <summary>In heights of the picture: what is farther aside belongs to something else.</summary>
    private const float WidestColumn = 0.45f;
    private const float LeastWay = 0.004f;

    /// <summary>In heights of the controls. The tips of hexagons stand out of their areas.</summary>
    private const float SameLine = 1.15f;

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
        var group = (from as UIButton)?.group;
        UIElementBase? best = null;
        var least = (IsNeighbour: false, Cost: float.PositiveInfinity);
        for (int i = 0; i < elements.Count; i++)
        {
            if (elements[i] == from || !elements[i].canBeHovered || !TryPlace(eye, elements[i], out var spot))
                continue;
            var apart = spot.Middle - start.Middle;
            float ahead = Vector2.Dot(apart, way);
            float aside = MathF.Abs(way.X != 0 ? apart.Y : apart.X);
            var extents = start.Half + spot.Half;
            float cost = way.X != 0 ? CostInLine(ahead, aside, extents.Y, start.Half.X) : CostInColumn(ahead, aside, extents);
            bool isNeighbour = group is not null && (elements[i] as UIButton)?.group == group && aside <= ahead;
            bool isBetter = isNeighbour == least.IsNeighbour ? cost < least.Cost : isNeighbour;
            if (cost < float.PositiveInfinity && isBetter)
                (best, least) = (elements[i], (isNeighbour, cost));
        }
        return best;
    }

    /// <param name="ahead">From middle to middle.</param>
    /// <param name="aside">From middle to middle.</param>
    /// <param name="height">Half of one and half of the other.</param>
    /// <param name="width">Half of the one where he is.</param>
    private static float CostInLine(float ahead, float aside, float height, float width)
    {
        float gap = Gap(aside, height);
        // What lies rather above or below is not beside, and neither is what lies above or below an end of something wide.
        bool isBeside = gap == 0 || (aside <= ahead && width <= ahead);
        return ahead > LeastWay && isBeside ? ahead + CostOfSideInLine * gap : float.PositiveInfinity;
    }

    /// <param name="ahead">From middle to middle.</param>
    /// <param name="aside">From middle to middle.</param>
    /// <param name="extents">Half of one and half of the other.</param>
    private static float CostInColumn(float ahead, float aside, Vector2 extents)
    {
        if (ahead <= LeastWay)
            return float.PositiveInfinity;
        float gap = Gap(aside, extents.X);
        // Neighbours that reach into the same line hardly ever stand at quite the same height: only the nearest counts then.
        float way = ahead < extents.Y * SameLine ? new Vector2(ahead, aside).Length() : ahead + CostOfSideInColumn * gap;
        return way + CostOfOtherColumn * Math.Max(0, gap - WidestColumn);
    }

    private static float Gap(float aside, float extents) => Math.Max(0, aside - extents * 0.5f);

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
