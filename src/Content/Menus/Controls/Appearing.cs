namespace Vorax.Content.Menus;

/// <summary>Something of a menu that comes out of the depth when it is wanted and sinks back when it is not.</summary>
internal abstract class Appearing : Component
{
    private const float Seconds = 0.24f;
    private const float Depth = 0.35f;

    private float progress;
    private float waited;

    /// <summary>Seconds that it lets others go first.</summary>
    public float Delay;

    public virtual bool IsWanted { get; set; }

    /// <summary>What is seen. The object itself stays where it is.</summary>
    public GameObject Face { get; private set; } = null!;

    /// <summary>0 to 1.</summary>
    protected float Shown { get; private set; }

    protected Canvas Canvas => sheet.Canvas;

    private CanvasPanel sheet => field ??= Face.Get<CanvasPanel>()!;

    /// <summary>An object below a screen, placed in metres from its middle.</summary>
    protected static T Add<T>(GameObject parent, string name, Vector2 place) where T : Appearing, new()
    {
        var root = new GameObject(name, parent) { LocalPosition = new Vector3(place, 0) };
        var look = root.Add<T>();
        look.Face = new GameObject("Face", root);
        var sheet = look.Face.Add<CanvasPanel>();
        sheet.Size = Vector2.One;
        sheet.IsOnTop = true;
        return look;
    }

    protected override void OnLateFrame()
    {
        waited = IsWanted ? waited + Clock.UnscaledDeltaTime : 0;
        bool comes = IsWanted && waited >= Delay;
        progress = Maths.MoveTowards(progress, comes ? 1 : 0, Clock.UnscaledDeltaTime / Seconds);
        Shown = Maths.SmoothStep(0, 1, progress);
        Face.SetActive(Shown > 0);
        if (Shown <= 0)
            return;
        Face.LocalPosition = new Vector3(0, 0, Depth * (1 - Shown) * (1 - Shown)) + Offset;
        using var metres = Canvas.Move(Canvas.Center, 1 / sheet.MetresPerUnit, alpha: Shown);
        Draw(Canvas);
    }

    protected virtual Vector3 Offset => Vector3.Zero;

    /// <summary>Draws around the middle, in metres, y down.</summary>
    protected abstract void Draw(Canvas canvas);
}
