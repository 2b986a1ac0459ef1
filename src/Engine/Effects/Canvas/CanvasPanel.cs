namespace Vorax.Engine;

/// <summary>A canvas that stands in the world, its middle at the object. Whoever looks the way that its object's forward points can read it.</summary>
public sealed class CanvasPanel : Component
{
    private Canvas? canvas;
    private FrontLayer? front;

    public CanvasPanel() => Number = World.Effects.CountPanel();

    /// <summary>Metres across and up.</summary>
    public Vector2 Size { get; set; } = new(1.6f, 0.9f);

    public Canvas Canvas => canvas ??= new Canvas(World, Size.X / Size.Y);

    public float MetresPerUnit => Size.Y / Canvas.Height;

    /// <summary>Shows through what stands before it.</summary>
    public bool IsOnTop { get; set; }

    /// <summary>The order of the <see cref="FrontLayer"/> that it stands on.</summary>
    public int FrontOrder => front?.Order ?? 0;

    /// <summary>Where on the canvas a ray hits the panel, from either side; nothing when it misses its plane.</summary>
    public Vector2? Hit(Vector3 origin, Vector3 direction)
    {
        var from = Object.InverseTransformPoint(origin);
        var way = Object.InverseTransformVector(direction);
        float steps = way.Z == 0 ? -1 : -from.Z / way.Z;
        if (steps < 0)
            return null;
        var place = from + way * steps;
        return Canvas.Center + new Vector2(place.X, -place.Y) / MetresPerUnit;
    }

    /// <summary>Those with a higher one were made later and stand before it.</summary>
    internal int Number { get; }

    protected override void OnEnable()
    {
        front = Object.GetInParents<FrontLayer>(includeInactive: true);
        World.Effects.Add(this);
    }

    protected override void OnDisable() => World.Effects.Remove(this);
}
