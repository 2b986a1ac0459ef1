namespace Vorax.Multiplayer;

/// <summary>A ring that is seen, and that tells when this machine's own player flies through it.</summary>
public sealed class Waypoint : Component
{
    private static readonly ValueName ColorName = "_BaseColor";

    /// <summary>How it grows, over seconds.</summary>
    public Curve appearAnimationCurve = Curve.EaseInOut(0, 0, 0.5f, 1);

    /// <summary>All that is seen of it.</summary>
    public GameObject renderParent = null!;
    public MeshRenderer ringRenderer = null!;
    public ITextElement ringTitleText = null!;
    public ITextElement ringPositionText = null!;

    /// <summary>Leads there whoever looks elsewhere, for as long as it is wanted.</summary>
    public PointOfInterest mark = null!;

    private readonly OwnWay way = new();
    private readonly ValueBlock values = new();
    private float shown;

    public event Action? OnPlayerCrossed;

    /// <summary>Nobody flies through one that is hidden.</summary>
    public bool visible { get; set; } = true;

    public Color color
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            values.Set(ColorName, value);
            ringRenderer.Push(values);
        }
    }

    public EventRing ring => new(Position, Object.Forward, Object.Scale.X);

    protected override void OnFrame()
    {
        float length = appearAnimationCurve.LastTime;
        shown = Maths.MoveTowards(shown, visible ? length : 0, Clock.DeltaTime);
        renderParent.SetActive(shown > 0);
        renderParent.LocalScale = new Vector3(appearAnimationCurve.Evaluate(shown));
    }

    protected override void OnPhysicsStep()
    {
        if (EntityManager.Instance?.player.OrNone() is not { } player)
            return;
        if (way.Next(player) is not { } piece || !visible || !ring.Meets(piece, out _, out float beside) || beside > EventRing.Radius)
            return;
        World.Sound.Post("Play_Multiplayer_Ring_Through", player.Object);
        OnPlayerCrossed?.Invoke();
    }
}
