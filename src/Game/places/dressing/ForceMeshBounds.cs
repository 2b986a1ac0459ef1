namespace Vorax.Places;

/// <summary>Enlarges the box in which a mesh is looked for, for shaders that move it about. The mesh gets its own box back in the end.</summary>
public sealed class ForceMeshBounds : Component
{
    private Vector3 toSize;
    private Vector3 toCentre;
    private Bounds? initBounds;

    /// <summary>Added to the size.</summary>
    public Vector3 boundsAdd
    {
        get => toSize;
        set
        {
            toSize = value;
            Set(editedBounds);
        }
    }

    public Vector3 boundsCentreAdd { get => toCentre; set => toCentre = value; }

    public Bounds editedBounds
    {
        get
        {
            // Whoever builds the object may give it its mesh last.
            if (Mesh is { } mesh)
                initBounds ??= mesh.Bounds;
            var own = initBounds.GetValueOrDefault();
            return new Bounds(own.Center + toCentre, own.Size + toSize);
        }
    }

    private Mesh? Mesh => Get<MeshRenderer>()?.Mesh;

    public void Set(Bounds bounds)
    {
        if (Mesh is { } mesh)
            mesh.Bounds = bounds;
    }

    protected override void OnStart() => Set(editedBounds);

    protected override void OnDestroy()
    {
        if (initBounds is { } own)
            Set(own);
    }
}
