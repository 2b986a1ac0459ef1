/*
 * Turns simple descriptions of landscape and structures into flat meshes for the story scenes.
 * Line samples a height function and is the base of Dunes, Peaks and Water; it and Towers both
 * build their silhouettes from Column, which adds a light-catching upper strip. Rig and Pylon are
 * put together from Bar and Box, which other classes also use for shapes of their own. A
 * MeshBuilder is passed along and keeps its current paint, so the order of Paint and shape calls
 * decides the colours.
 */
using Vorax.Content.Enemies;

namespace Vorax.Content.Story;

/// <summary>Silhouettes of what stands on the ground, in units of the picture. They reach down below its lower edge.</summary>
internal static class Land
{
    /// <summary>
    /// Half the width of the drawn land: lines and towers begin at x = -42 and go on until they
    /// reach 42. Columns go down to Ground whatever their height at the top.
    /// </summary>
    private const float Side = 42;
    private const float Ground = -22;

    /// <summary>How far the light along an upper edge reaches down.</summary>
    private const float RimHeight = 0.5f;

    /// <summary>A line of heights from left to right.</summary>
    public static Mesh Line(Func<float, float> height, float step = 0.5f)
    {
        var form = new MeshBuilder();
        // Neighbouring columns compute their common edge from the same x, so no gap opens between
        // them. The function is called twice for such a point and must give the same height both
        // times. The step must be above zero for the loop to end; 0.5 gives 168 columns.
        for (float x = -Side; x < Side; x += step)
            Column(form, new Vector2(x, height(x)), new Vector2(x + step, height(x + step)));
        return form.Build("Land");
    }

    /// <summary>Long soft hills, steep on one side, as wind makes them.</summary>
    public static Mesh Dunes(float at, float height, float length, float seed) => Line(x =>
    {
        // The place within one dune, from 0 to 1. The height is 0 at both ends, so the line
        // doesn't jump where the next dune begins.
        float share = Maths.Repeat(x / length + seed, 1);
        // The rise takes 72 percent of the length and the fall the other 28, which gives the
        // gentle and the steep side. Half height is reached at share 0.36 and again at 0.86.
        float dune = share < 0.72f ? Maths.SmoothStep(0, 1, share / 0.72f) : Maths.SmoothStep(1, 0, (share - 0.72f) / 0.28f);
        // The slow sine makes dunes differ, with a factor between 0.2 and 1, so the line stays
        // between at and at + height.
        return at + height * dune * (0.6f + 0.4f * MathF.Sin(x / length * 2.1f + seed * 9));
    });

    /// <summary>Broken peaks.</summary>
    public static Mesh Peaks(float at, float height, float seed, float step = 0.6f) =>
        Line(x => at + height * (Noise.Perlin(x * 0.11f + seed, seed) * 1.5f + Noise.Perlin(x * 0.5f, seed * 3) * 0.35f + Noise.Perlin(x * 1.7f, seed) * 0.12f), step);

    /// <summary>Water: almost flat.</summary>
    public static Mesh Water(float at, float height, float seed) =>
        Line(x => at + height * (MathF.Sin(x * 0.9f + seed) + 0.6f * MathF.Sin(x * 2.3f + seed * 4)), 0.35f);

    /// <summary>Towers side by side with windows.</summary>
    /// <param name="gap">Where none stand: the middle of a street and half its width.</param>
    public static Mesh Towers(float at, float height, int seed, Color windows, float lit, (float Middle, float Half) gap = default, float width = 2.2f)
    {
        var form = new MeshBuilder();
        // Widths, heights, roofs and windows draw from this one generator in turn, so an added
        // draw rearranges the towers that follow.
        var chance = new Rng(seed);
        for (float x = -Side; x < Side;)
        {
            float wide = chance.Range(width * 0.6f, width * 1.5f);
            // True when the tower would overlap the gap. With a gap of (2, 1.6), a tower 2 wide at
            // x = -1 has its middle at 0, and 2 < 1.6 + 1, so it is left out. The default gap of
            // (0, 0) still turns away a tower that would cover x = 0.
            if (MathF.Abs(x + wide / 2 - gap.Middle) < gap.Half + wide / 2)
            {
                // Moves on a little and tries again with a new width. The rejected tries use up
                // draws too, so another gap also changes the towers to its right.
                x += 0.3f;
                continue;
            }
            float top = at + height * chance.Range(0.35f, 1f);
            // The paint has to be set to white again, because the windows of the tower before left
            // their shining colour in the builder.
            Column(form.Paint(Color.White), new(x, top), new(x + wide, top));
            // The roof block and the thin mast are drawn independently, so a tower can have one,
            // both or neither.
            if (chance.Range(0f, 1f) < 0.4f)
                Column(form, new(x + wide * 0.3f, top + height * 0.1f), new(x + wide * 0.55f, top + height * 0.1f));
            if (chance.Range(0f, 1f) < 0.3f)
                Column(form, new(x + wide * 0.45f, top + height * 0.28f), new(x + wide * 0.48f, top + height * 0.28f));
            AddWindows(form.Paint(EnemyMeshes.Shining(windows)), chance, x, wide, top, lit);
            x += wide + chance.Range(0.02f, 0.25f);
        }
        return form.Build("Towers");
    }

    /// <summary>A rig on legs: decks, cranes, a derrick, a flare.</summary>
    public static Mesh Rig(Color lamps, bool isLit)
    {
        var form = new MeshBuilder().Paint(Color.White);
        foreach (float x in (ReadOnlySpan<float>)[-3.4f, -1.2f, 1.2f, 3.4f])
            Bar(form, new(x * 1.15f, -12), new(x, 0), 0.36f);
        // Crossed braces in four bays, starting at -9, -6.8, -4.6 and -2.4. The last ends at -0.2,
        // right at the underside of the deck.
        for (float y = -9; y < -0.5f; y += 2.2f)
        {
            Bar(form, new(-3.7f, y), new(3.6f, y + 2.2f), 0.1f);
            Bar(form, new(3.7f, y), new(-3.6f, y + 2.2f), 0.1f);
        }
        Box(form, new(-4.4f, -0.2f), new(4.6f, 0.35f));
        Box(form, new(-3.8f, 0.35f), new(-0.6f, 1.5f));
        Box(form, new(-3.2f, 1.5f), new(-1.6f, 2.3f));
        Box(form, new(2.1f, 0.35f), new(4, 1.1f));
        Bar(form, new(0, 0.3f), new(0.75f, 6.4f), 0.12f);
        Bar(form, new(1.9f, 0.3f), new(1.05f, 6.4f), 0.12f);
        for (float y = 0.6f; y < 6; y += 0.9f)
            Bar(form, new(0.05f + y * 0.11f, y), new(1.75f - y * 0.11f, y + 0.9f), 0.07f);
        Bar(form, new(-2.6f, 2.2f), new(-5.4f, 4.6f), 0.14f);
        Bar(form, new(-5.4f, 4.6f), new(-5.4f, 2.6f), 0.04f);
        Bar(form, new(4.3f, 0.3f), new(6.2f, 3.6f), 0.12f);
        // The unlit rig ends here, before the paint changes, so lamps has no effect on it.
        if (!isLit)
            return form.Build("Dark rig");
        form.Paint(EnemyMeshes.Shining(lamps));
        // The lights are moved by -0.05 in z, in front of the silhouette, so that they don't share
        // a plane with it.
        for (float x = -3.6f; x < 4.2f; x += 0.8f)
            Box(form, new(x, 0.02f), new(x + 0.22f, 0.18f), -0.05f);
        for (float x = -3.4f; x < -0.9f; x += 0.55f)
            Box(form, new(x, 0.8f), new(x + 0.28f, 1.1f), -0.05f);
        Box(form, new(0.8f, 6.4f), new(1.05f, 6.75f), -0.05f);
        return form.Build("Rig");
    }

    /// <summary>A mast of a power line, its foot at the origin.</summary>
    public static Mesh Pylon()
    {
        var form = new MeshBuilder().Paint(Color.White);
        Bar(form, new(-1.5f, -8), new(-0.25f, 7), 0.16f);
        Bar(form, new(1.5f, -8), new(0.25f, 7), 0.16f);
        for (float y = -7; y < 6.5f; y += 1.5f)
        {
            // Follows the legs, which lean inwards: 1.4 at y = -7 and 0.38 at the last brace at y
            // = 5. The 0.1 taken off the upper ends allows for the narrowing within one bay.
            float half = 1.4f - (y + 7) * 0.085f;
            Bar(form, new(-half, y), new(half - 0.1f, y + 1.5f), 0.07f);
            Bar(form, new(half, y), new(-half + 0.1f, y + 1.5f), 0.07f);
        }
        foreach (float y in (ReadOnlySpan<float>)[3.4f, 5.6f])
        {
            Bar(form, new(-3.2f, y), new(3.2f, y), 0.16f);
            Bar(form, new(-3.2f, y), new(0, y + 0.9f), 0.08f);
            Bar(form, new(3.2f, y), new(0, y + 0.9f), 0.08f);
            foreach (float x in (ReadOnlySpan<float>)[-3, 3])
                Bar(form, new(x, y), new(x, y - 0.7f), 0.12f);
        }
        return form.Build("Pylon");
    }

    /// <summary>A thin beam between two points.</summary>
    public static MeshBuilder Bar(MeshBuilder form, Vector2 from, Vector2 to, float width)
    {
        // Half the width at right angles to the beam. From (0, 0) to (10, 0) with width 2 this is
        // (0, 1), so the beam covers y = -1 to 1. The two points must differ, since a zero vector
        // has no direction to normalise.
        var side = Vector2.Normalize(new Vector2(from.Y - to.Y, to.X - from.X)) * (width / 2);
        return form.Face(new(from - side, 0), new(to - side, 0), new(to + side, 0), new(from + side, 0));
    }

    public static MeshBuilder Box(MeshBuilder form, Vector2 low, Vector2 high, float before = 0) =>
        form.Face(new(low.X, low.Y, before), new(low.X, high.Y, before), new(high.X, high.Y, before), new(high.X, low.Y, before));

    // The upper edge carries 1 in uv.y, which is where light lies on it.
    private static void Column(MeshBuilder form, Vector2 left, Vector2 right)
    {
        // Splits the column at RimHeight below its top. For heights 2 and 3 the lit strip spans
        // 1.5 to 2 on the left and 2.5 to 3 on the right, and the second face fills the rest down
        // to -22.
        var (leftFoot, rightFoot) = (left - new Vector2(0, RimHeight), right - new Vector2(0, RimHeight));
        form.Face([new(leftFoot, 0), new(left, 0), new(right, 0), new(rightFoot, 0)], [new(0, 0), new(0, 1), new(0, 1), new(0, 0)]);
        form.Face(new(left.X, Ground, 0), new(leftFoot, 0), new(rightFoot, 0), new(right.X, Ground, 0));
    }

    private static void AddWindows(MeshBuilder form, Rng chance, float x, float wide, float top, float lit)
    {
        // Rows start 0.5 below the roof and go at most 12 down, so the lower part of a high tower
        // has no windows.
        for (float y = top - 0.5f; y > top - 12; y -= 0.42f)
        {
            // Margins at both sides keep the panes on the wall: a tower 2.2 wide gets six columns.
            for (float at = x + 0.18f; at < x + wide - 0.24f; at += 0.3f)
            {
                // One number is drawn for a cell whether it is lit or not. A different lit
                // therefore leaves the towers as they are, and a higher value only adds windows to
                // those already lit.
                if (chance.Range(0f, 1f) < lit)
                    Box(form, new(at, y), new(at + 0.13f, y + 0.2f), -0.04f);
            }
        }
    }
}
