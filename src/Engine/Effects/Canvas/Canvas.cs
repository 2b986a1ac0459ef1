using System.Runtime.InteropServices;

namespace Vorax.Engine;

/// <summary>
/// A sheet to draw on, anew in every frame: what is drawn shows in this frame only. 1080 units from top to bottom whatever
/// the screen, x right, y down. Drawing allocates nothing, and costs next to nothing when nobody looks.
/// </summary>
public sealed partial class Canvas(World world, float? aspect = null, int room = Canvas.SmallestStore)
{
    public const float Height = 1080;

    private const int SmallestStore = 256;

    internal static readonly Vector4 NoClip = new(-1e9f, -1e9f, 1e9f, 1e9f);

    private readonly List<Texture> pictures = [];
    private readonly List<State> saved = [];
    private CanvasItem[] items = new CanvasItem[room];
    private int count;
    private State state = State.Initial;
    private long frame;

    public float Width => Height * (aspect ?? world.Drawing.Aspect);

    public Vector2 Size => new(Width, Height);

    public Vector2 Center => Size / 2;

    /// <summary>What was drawn in this frame, in order.</summary>
    public Span<CanvasItem> Items
    {
        get
        {
            BeginFrame();
            return items.AsSpan(0, count);
        }
    }

    /// <summary>The textures of the pictures among the items, in order.</summary>
    public IReadOnlyList<Texture> Pictures => pictures;

    /// <summary>
    /// Until the result is disposed, everything is drawn around that place: moved, enlarged, turned clockwise, faded.
    /// </summary>
    public Scope Move(Vector2 to, float scale = 1, float degrees = 0, float alpha = 1)
    {
        BeginFrame();
        var scope = new Scope(this, saved.Count);
        saved.Add(state);
        var (sin, cos) = MathF.SinCos(degrees * Maths.DegreesToRadians);
        state.Origin = state.At(to);
        state.Axis = state.Turned(new Vector2(cos, sin) * scale);
        state.Alpha *= alpha;
        return scope;
    }

    /// <summary>Until the result is disposed, everything is drawn fainter.</summary>
    public Scope Fade(float alpha) => Move(Vector2.Zero, alpha: alpha);

    /// <summary>Until the result is disposed, nothing shows outside that part. It does not turn.</summary>
    public Scope Clip(Rect to)
    {
        BeginFrame();
        var scope = new Scope(this, saved.Count);
        saved.Add(state);
        var a = state.At(new Vector2(to.X, to.Y));
        var b = state.At(new Vector2(to.Right, to.Bottom));
        state.Clip = new Vector4(
            Math.Max(state.Clip.X, a.X), Math.Max(state.Clip.Y, a.Y), Math.Min(state.Clip.Z, b.X), Math.Min(state.Clip.W, b.Y));
        return scope;
    }

    private ref CanvasItem Add(CanvasForm form, Vector2 place, Vector2 axis, Vector2 half, in Paint paint)
    {
        BeginFrame();
        if (count == items.Length)
            Array.Resize(ref items, count * 2);
        ref var item = ref items[count++];
        item = new CanvasItem
        {
            Form = form,
            Place = state.At(place),
            Axis = state.Turned(axis),
            Half = half,
            Blur = paint.Blur,
            From = paint.From with { A = paint.From.A * state.Alpha },
            To = paint.To with { A = paint.To.A * state.Alpha },
            Runs = paint.Runs,
            Glow = paint.Glow,
            Clip = state.Clip,
        };
        return ref item;
    }

    // Whoever draws first in a frame wipes the sheet.
    private void BeginFrame()
    {
        if (frame == world.Clock.FrameNumber)
            return;
        frame = world.Clock.FrameNumber;
        count = 0;
        pictures.Clear();
        saved.Clear();
        state = State.Initial;
    }

    /// <summary>Ends what it stands for when disposed; keep it in a <c>using</c>.</summary>
    public readonly ref struct Scope(Canvas canvas, int depth)
    {
        public void Dispose()
        {
            // Nothing to go back to when the frame has changed in between.
            if (depth >= canvas.saved.Count)
                return;
            canvas.state = canvas.saved[depth];
            CollectionsMarshal.SetCount(canvas.saved, depth);
        }
    }

    private struct State
    {
        public Vector2 Origin;
        public Vector2 Axis;
        public Vector4 Clip;
        public float Alpha;

        public static State Initial => new() { Axis = Vector2.UnitX, Clip = NoClip, Alpha = 1 };

        public readonly Vector2 At(Vector2 place) => Origin + Turned(place);

        public readonly Vector2 Turned(Vector2 way) => new(way.X * Axis.X - way.Y * Axis.Y, way.X * Axis.Y + way.Y * Axis.X);
    }
}
