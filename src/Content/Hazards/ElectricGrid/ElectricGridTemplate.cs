/*
 * Builds a standing hazard from two solid masts and an arc fence that a repeating curve carries up
 * and down between them. The template's callback sets up the masts, then hangs drive, arcs, body,
 * touch box and hum on a single fence object, so that they travel together. Mast mesh, colliders
 * and arc places come from the same constants, so a new height or slide carries through to them.
 */
using Vorax.Content.Enemies;
using Vorax.Content.Sounds;

namespace Vorax.Content.Hazards;

/// <summary>
/// A fence of arcs between two masts that slides up and down: there is always room above or below it. It crackles from afar
/// and costs health at each touch.
/// </summary>
public static class ElectricGridTemplate
{
    private const float Width = 52;
    private const float Height = 30;
    private const int Arcs = 7;

    /// <summary>Metres that the fence slides, and seconds for the way up and down.</summary>
    private const float Slide = 24;
    private const float SlideTime = 11;

    private static readonly Material Metal = new(Shaders.Lit, "Electric grid");
    private static readonly Material[] Light = Lightning.Materials(EnemyPalette.Electric, 0.75f);
    private static readonly Material Glow = Halo.Of(EnemyPalette.Electric.Lit(0.45f), 7, 0.012f);
    /// <summary>
    /// Up in 5.5 s and down in the next 5.5. It begins and ends at 0, so the fence does not jump
    /// where the curve repeats.
    /// </summary>
    private static readonly Curve ToAndFro = new(new(0, 0), new(SlideTime / 2, 1), new(SlideTime, 0)) { Repeats = true };
    private static readonly Mesh Mast = BuildMast();

    /// <summary>Bars the way along z, its foot at the place.</summary>
    public static readonly Template Template = new("Electric grid", root =>
    {
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            var mast = new GameObject("Mast", root) { Layer = Layers.Obstacle, LocalPosition = new(side * (Width / 2 + 1), 0, 0) };
            mast.Add<MeshRenderer>().Show(Mast, Metal);
            var solid = mast.Add<BoxCollider>();
            // The fence's top edge rises to 30 + 24 = 54 m, so the mast is that high and its
            // middle lies at 27.
            solid.Center = new(0, (Height + Slide) / 2, 0);
            solid.Size = new(2.4f, Height + Slide, 2.4f);
            mast.Answers(Impacts.Metal);
        }
        var fence = new GameObject("Fence", root);
        var drive = fence.Add<LinearDrive>();
        drive.endPositionLocal = new(0, Slide, 0);
        drive.motionCurve = ToAndFro;
        var grid = fence.Add<LightningGrid>();
        // The arcs lie in the middle of seven equal bands of about 4.3 m: the lowest at 2.1 m, the
        // highest at 27.9.
        grid.arcRenderers = [.. Enumerable.Range(0, Arcs).Select(i => AddArc(fence, (i + 0.5f) * Height / Arcs))];
        var body = fence.Add<Body>();
        body.Kinematic = true;
        body.UseGravity = false;
        var touch = PlayerTouch.AddTo<BoxCollider>(fence);
        touch.Center = new(0, Height / 2, 0);
        // It ends 26 m to each side, just past the masts' inner faces at 27 - 1.2 = 25.8, so no
        // gap is left beside them.
        touch.Size = new(Width, Height, 2.5f);
        touch.Hurts();
        PlaceSounds.AddHum(fence);
    });

    private static MeshRenderer AddArc(GameObject fence, float height)
    {
        var end = new Vector3(Width / 2, height, 0);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            Halo.AddTo(new GameObject("Knob", fence) { LocalPosition = end with { X = side * end.X } }, Glow);
        return Lightning.AddStrand(fence, end with { X = -end.X }, end, Light);
    }

    private static Mesh BuildMast()
    {
        const float Top = Height + Slide;
        var mast = new MeshBuilder().Paint(EnemyPalette.Hull).Box(new(0, Top / 2, 0), new(1.6f, Top, 1.6f), 0.2f);
        for (float y = 3; y < Top; y += 6)
            mast.Paint(EnemyPalette.Edge).Torus(new(0, y, 0), Vector3.UnitY, 1.5f, 0.3f, 10, 4);
        mast.Paint(EnemyPalette.Plate).Cone(new(0, -5, 0), new(0, 1, 0), 0.4f, 3, 6).Cone(new(0, Top - 1, 0), new(0, Top + 4, 0), 2, 0, 6);
        return mast.Build("Grid mast");
    }
}
