namespace Vorax.Engine;

/// <summary>The sun, shining along its object's forward direction, or a glow around its object.</summary>
public sealed class Light : Component
{
    public LightKind Kind { get; set; }

    /// <summary>Parts above 1 make it stronger.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>Metres to where a glow has faded to nothing.</summary>
    public float Range { get; set; } = 20;

    /// <summary>Of the sun alone.</summary>
    public bool CastsShadows { get; set; } = true;

    public Vector3 Direction => Object.Forward;

    protected override void OnEnable() => World.Drawing.Lights.Add(this);

    protected override void OnDisable() => World.Drawing.Lights.Remove(this);
}
