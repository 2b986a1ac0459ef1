/*
 * Builds the story's silhouettes as meshes, once, when the class is initialised. Build hands a
 * white builder to a drawing function, which puts a figure together from Limb, Shape, Head, Gun,
 * Cloth and Scarf; these overlap freely, since one dark ink hides the seams. Vertex colour and uv
 * carry meaning for the paper shader: opaque white takes the material's ink, a lower alpha lets
 * the vertex colour shine, and uv.x makes cloth wave. Static fields are set in the order they are
 * written, so ScarfColor must stay above the meshes that paint with it.
 */
namespace Vorax.Content.Story;

/// <summary>Those of whom the story tells, as shadows about two units tall. Scarves and coats wave.</summary>
internal static class People
{
    /// <summary>
    /// Corners of a round joint, 36 degrees apart. The flat sides come within about 5 percent of
    /// the true radius, which is little at the size of a limb.
    /// </summary>
    private const int Corners = 10;

    /// <summary>Its opacity says how little of it shines.</summary>
    private static readonly Color ScarfColor = EnemyPalette.Tangerine.WithAlpha(0.72f);

    /// <summary>The lamplighter on a rope: the raised hand is the origin, and he flies to the right.</summary>
    public static readonly Mesh Swinging = Build("Swinging", static form =>
    {
        // The arm starts at (0, 0), so the figure can be placed and turned by the hand that holds
        // the rope. Each limb begins where the one before it ended and with the same radius, which
        // keeps the elbow smooth.
        Limb(form, new(0, 0), new(-0.16f, -0.42f), 0.06f, 0.07f);
        Limb(form, new(-0.16f, -0.42f), new(-0.42f, -0.72f), 0.07f, 0.1f);
        Shape(form, new(-0.3f, -0.66f), new(-0.58f, -0.56f), new(-1.05f, -1.02f), new(-0.86f, -1.3f), new(-0.44f, -0.98f));
        Head(form, new(-0.22f, -0.62f), 0.15f);
        Limb(form, new(-0.95f, -1.14f), new(-1.38f, -1.1f), 0.13f, 0.09f);
        Limb(form, new(-1.38f, -1.1f), new(-1.78f, -1.36f), 0.09f, 0.05f);
        Limb(form, new(-0.95f, -1.18f), new(-1.22f, -1.5f), 0.13f, 0.09f);
        Limb(form, new(-1.22f, -1.5f), new(-1.7f, -1.66f), 0.09f, 0.05f);
        Limb(form, new(-0.4f, -0.84f), new(0.04f, -1), 0.08f, 0.06f);
        Gun(form, new(0.04f, -1), new(0.46f, -0.93f));
        // The coat tail and the scarf both stream to the left, against the flight. The tail keeps
        // the white paint and so has the colour of the body.
        Cloth(form, new(-0.8f, -0.92f), new(-1.62f, -0.92f), 0.4f, 0.2f);
        Scarf(form, new(-0.34f, -0.7f), new(-1.75f, -0.2f), 0.12f);
    });

    /// <summary>Seen from behind, a pistol in each hand, the feet at the origin.</summary>
    public static readonly Mesh Standing = Build("Standing", static form =>
    {
        // The legs end at y = 0.05 with a radius of 0.07, so the soles reach 0.02 below the origin
        // and sink slightly into the ground they are put on.
        Limb(form, new(-0.13f, 0.9f), new(-0.2f, 0.05f), 0.13f, 0.07f);
        Limb(form, new(0.13f, 0.9f), new(0.2f, 0.05f), 0.13f, 0.07f);
        // The hem is jagged and the outline therefore not convex, which is why it goes through
        // Shape and not through a single Face.
        Shape(form, new(-0.27f, 1.46f), new(0.27f, 1.46f), new(0.23f, 1), new(0.42f, 0.42f), new(0.05f, 0.5f), new(-0.1f, 0.36f), new(-0.4f, 0.44f), new(-0.23f, 1));
        Limb(form, new(-0.26f, 1.4f), new(-0.42f, 1.06f), 0.08f, 0.065f);
        Limb(form, new(-0.42f, 1.06f), new(-0.48f, 0.76f), 0.065f, 0.05f);
        Limb(form, new(0.26f, 1.4f), new(0.42f, 1.06f), 0.08f, 0.065f);
        Limb(form, new(0.42f, 1.06f), new(0.48f, 0.76f), 0.065f, 0.05f);
        Gun(form, new(-0.48f, 0.78f), new(-0.56f, 0.4f));
        Gun(form, new(0.48f, 0.78f), new(0.56f, 0.4f));
        Head(form, new(0, 1.66f), 0.16f);
        Scarf(form, new(0, 1.5f), new(1.5f, 1.72f), 0.14f);
    });

    /// <summary>In the air with arms spread, about the middle of the body.</summary>
    public static readonly Mesh Leaping = Build("Leaping", static form =>
    {
        // The torso surrounds the origin, so a rotation of the object tumbles the figure about its
        // body and not about its feet.
        Shape(form, new(-0.26f, 0.46f), new(0.26f, 0.42f), new(0.2f, -0.14f), new(-0.16f, -0.18f));
        Head(form, new(0.06f, 0.66f), 0.16f);
        Limb(form, new(-0.24f, 0.42f), new(-0.62f, 0.6f), 0.08f, 0.065f);
        Limb(form, new(-0.62f, 0.6f), new(-0.86f, 0.95f), 0.065f, 0.05f);
        Limb(form, new(0.24f, 0.4f), new(0.66f, 0.44f), 0.08f, 0.065f);
        Limb(form, new(0.66f, 0.44f), new(1, 0.68f), 0.065f, 0.05f);
        Gun(form, new(-0.86f, 0.93f), new(-0.98f, 1.3f));
        Gun(form, new(1, 0.67f), new(1.3f, 0.92f));
        Limb(form, new(-0.1f, -0.1f), new(-0.42f, -0.5f), 0.13f, 0.09f);
        Limb(form, new(-0.42f, -0.5f), new(-0.34f, -0.98f), 0.09f, 0.05f);
        Limb(form, new(0.12f, -0.1f), new(0.42f, -0.36f), 0.13f, 0.09f);
        Limb(form, new(0.42f, -0.36f), new(0.86f, -0.62f), 0.09f, 0.05f);
        Cloth(form, new(-0.06f, 0.06f), new(-0.52f, 0.42f), 0.36f, 0.3f);
        Scarf(form, new(0.03f, 0.52f), new(-0.5f, 1.8f), 0.13f);
    });

    /// <summary>Tessaly in a long coat with something bright in her arms, which is at (0.34, 1.14).</summary>
    public static readonly Mesh Keeper = Build("Keeper", static form =>
    {
        Shape(form, new(-0.22f, 1.42f), new(0.2f, 1.42f), new(0.2f, 1), new(0.46f, 0), new(-0.52f, 0), new(-0.2f, 1));
        // Both arms end just below (0.34, 1.14). The bright thing itself is not part of the mesh;
        // whoever shows the figure has to add it there, with the figure's scale and position
        // applied.
        Limb(form, new(0.16f, 1.36f), new(0.3f, 1.06f), 0.08f, 0.06f);
        Limb(form, new(0.3f, 1.06f), new(0.42f, 0.98f), 0.06f, 0.05f);
        Limb(form, new(-0.14f, 1.34f), new(0.06f, 0.98f), 0.08f, 0.06f);
        Limb(form, new(0.06f, 0.98f), new(0.34f, 0.92f), 0.06f, 0.05f);
        Head(form, new(0.04f, 1.62f), 0.15f);
        Cloth(form, new(-0.04f, 1.7f), new(-0.86f, 1.4f), 0.22f, 0.12f);
    });

    /// <summary>Corvin bent over his work.</summary>
    public static readonly Mesh Maker = Build("Maker", static form =>
    {
        Limb(form, new(-0.1f, 0.85f), new(-0.16f, 0.04f), 0.14f, 0.08f);
        Limb(form, new(0.06f, 0.85f), new(0.16f, 0.04f), 0.14f, 0.08f);
        // The shoulders slope and the head sits at x = 0.3, well ahead of the feet, which makes
        // the stoop. Only one arm is drawn, with its hand at (0.82, 1.44) to meet whatever he
        // works on.
        Shape(form, new(-0.2f, 1.3f), new(0.24f, 1.46f), new(0.24f, 0.9f), new(0.12f, 0.46f), new(-0.3f, 0.46f), new(-0.24f, 0.9f));
        Head(form, new(0.3f, 1.62f), 0.16f);
        Limb(form, new(0.16f, 1.38f), new(0.52f, 1.18f), 0.08f, 0.06f);
        Limb(form, new(0.52f, 1.18f), new(0.82f, 1.44f), 0.06f, 0.05f);
    });

    /// <summary>A child that throws a rope, the feet at the origin.</summary>
    public static readonly Mesh Child = Build("Child", static form =>
    {
        Limb(form, new(-0.06f, 0.5f), new(-0.18f, 0.03f), 0.09f, 0.055f);
        Limb(form, new(0.06f, 0.5f), new(0.2f, 0.03f), 0.09f, 0.055f);
        Shape(form, new(-0.16f, 0.88f), new(0.17f, 0.88f), new(0.22f, 0.42f), new(-0.2f, 0.42f));
        Head(form, new(0.02f, 1.06f), 0.15f);
        // The throwing arm ends at (0.34, 1.12). The mesh has no rope, so one has to start from
        // that point.
        Limb(form, new(0.14f, 0.84f), new(0.34f, 1.12f), 0.055f, 0.04f);
        Limb(form, new(-0.14f, 0.82f), new(-0.36f, 0.66f), 0.055f, 0.04f);
    });

    /// <summary>Swims to the right.</summary>
    public static readonly Mesh Whale = Build("Whale", static form =>
    {
        // Runs from the snout over the back and its fin to the notched tail, then home along the
        // belly. At 7.1 units long it is far larger than the people, so it needs a scale of its
        // own.
        Shape(
            form, new(3.1f, -0.1f), new(2.9f, 0.42f), new(2, 0.78f), new(0.6f, 0.82f), new(-0.8f, 0.52f), new(-0.95f, 0.72f), new(-1.25f, 0.42f), new(-2.5f, 0.16f), new(-3.3f, 0.5f),
            new(-4, 0.42f), new(-3.35f, 0.02f), new(-3.9f, -0.42f), new(-3.1f, -0.24f), new(-2.4f, -0.08f), new(-1, -0.4f), new(0.6f, -0.72f), new(2.2f, -0.62f));
        // The flipper's root lies inside the body outline, so no gap shows where they join.
        Shape(form, new(1.1f, -0.5f), new(0.3f, -1.35f), new(-0.3f, -1.45f), new(0.3f, -0.55f));
    });

    /// <summary>
    /// White with full alpha is set before drawing, so parts that choose no paint show the
    /// material's ink alone.
    /// </summary>
    private static Mesh Build(string name, Action<MeshBuilder> draw)
    {
        var form = new MeshBuilder().Paint(Color.White);
        draw(form);
        return form.Build(name);
    }

    /// <summary>
    /// The hood reaches 1.35 radii above the centre and covers more of the left than of the right,
    /// so the head seems to face right. For a radius of 0.16 the tip is 0.216 above the centre.
    /// </summary>
    private static void Head(MeshBuilder form, Vector2 at, float radius)
    {
        Disc(form, at, radius);
        // A pointed hood.
        Shape(form, at + new Vector2(-radius * 1.12f, -radius * 0.9f), at + new Vector2(-radius * 0.9f, radius * 0.7f), at + new Vector2(-radius * 0.1f, radius * 1.35f), at + new Vector2(radius * 0.7f, radius * 0.5f));
    }

    /// <summary>
    /// A thin bar over the whole length with a thicker one over the front half, so the order of
    /// hand and muzzle matters.
    /// </summary>
    private static void Gun(MeshBuilder form, Vector2 hand, Vector2 muzzle)
    {
        Land.Bar(form, hand, muzzle, 0.1f);
        Land.Bar(form, Vector2.Lerp(hand, muzzle, 0.5f), muzzle, 0.17f);
    }

    /// <summary>
    /// A tapering quad with a disc at each end, which rounds the tips and fills the bend between
    /// two limbs. The ends must differ, since a direction of length zero cannot be normalised. For
    /// a level limb to the right, side is (0, 1) and the radii are laid off straight up and down.
    /// </summary>
    private static void Limb(MeshBuilder form, Vector2 from, Vector2 to, float fromRadius, float toRadius)
    {
        var side = Vector2.Normalize(new Vector2(from.Y - to.Y, to.X - from.X));
        form.Face(new(from - side * fromRadius, 0), new(to - side * toRadius, 0), new(to + side * toRadius, 0), new(from + side * fromRadius, 0));
        Disc(form, from, fromRadius);
        Disc(form, to, toRadius);
    }

    private static void Disc(MeshBuilder form, Vector2 at, float radius)
    {
        Span<Vector3> corners = stackalloc Vector3[Corners];
        for (int i = 0; i < Corners; i++)
        {
            var (sin, cos) = MathF.SinCos(-i * MathF.Tau / Corners);
            corners[i] = new Vector3(at + new Vector2(cos, sin) * radius, 0);
        }
        form.Face(corners);
    }

    private static void Shape(MeshBuilder form, params ReadOnlySpan<Vector2> outline) => form.Extrude(outline, 0.01f);

    // Its far end is loose: uv.x says how much. It narrows to a swallow's tail.
    private static void Cloth(MeshBuilder form, Vector2 from, Vector2 to, float fromWidth, float toWidth)
    {
        const int Parts = 10;
        // As in Limb, from and to must be different points, or there is no direction to follow.
        var ahead = Vector2.Normalize(to - from);
        var side = new Vector2(-ahead.Y, ahead.X);
        for (int i = 0; i < Parts; i++)
        {
            // Ten pieces let the cloth bend as the shader moves its corners. The end of one piece
            // equals the start of the next in place, width and uv, so they move as one without
            // tearing.
            float a = (float)i / Parts;
            float b = (i + 1f) / Parts;
            var (here, next) = (Vector2.Lerp(from, to, a), Vector2.Lerp(from, to, b));
            var (half, nextHalf) = (side * Maths.Lerp(fromWidth, toWidth, a) / 2, side * Maths.Lerp(fromWidth, toWidth, b) / 2);
            // uv.x grows from 0 at the fixed end to 1 at the loose one. The shader squares it, so
            // halfway along only a quarter of the full looseness applies, before the distance from
            // the origin is counted in.
            form.Face([new(here - half, 0), new(next - nextHalf, 0), new(next + nextHalf, 0), new(here + half, 0)], [new(a, 0), new(b, 0), new(b, 0), new(a, 0)]);
        }
        foreach (int tip in (ReadOnlySpan<int>)[-1, 1])
        {
            var edge = side * (tip * toWidth / 2);
            // Two triangles share the middle of the end and reach toWidth beyond it near the outer
            // edges, leaving the notch between them. Their tips carry 1.05 and so wave slightly
            // more than the rest.
            form.Face([new(to, 0), new(to + edge, 0), new(to + edge * 0.9f + ahead * toWidth, 0)], [new(1, 0), new(1, 0), new(1.05f, 0)]);
        }
    }

    /// <summary>The one colour that he wears.</summary>
    private static void Scarf(MeshBuilder form, Vector2 from, Vector2 to, float width)
    {
        // The paint stays on the builder for the faces that follow, so white is put back at the
        // end; otherwise parts drawn after a scarf would shine in its colour.
        form.Paint(ScarfColor);
        Cloth(form, from, to, width, width * 1.35f);
        // The knot round the neck, of fixed size whatever the scarf's width. It covers the
        // straight fixed end of the cloth.
        Limb(form, from + new Vector2(-0.08f, 0), from + new Vector2(0.08f, 0), 0.08f, 0.08f);
        form.Paint(Color.White);
    }
}
