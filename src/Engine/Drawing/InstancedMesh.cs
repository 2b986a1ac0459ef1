/*
 * Keeps a draw request refillable: Fill copies the caller's matrices, so their memory may be
 * reused, and the array only grows.
 */
namespace Vorax.Engine;

/// <summary>One request to draw a mesh at many places.</summary>
internal sealed class InstancedMesh
{
    private Matrix4x4[] places = new Matrix4x4[16];
    private int count;

    public Mesh Mesh = null!;
    public MaterialSlot? Slot;
    public int Layer;
    public bool CastsShadow;

    public ReadOnlySpan<Matrix4x4> Places => places.AsSpan(0, count);

    public void Fill(Mesh mesh, Material material, ReadOnlySpan<Matrix4x4> all, int layer, bool castsShadow)
    {
        if (places.Length < all.Length)
            places = new Matrix4x4[(int)BitOperations.RoundUpToPowerOf2((uint)all.Length)];
        all.CopyTo(places);
        count = all.Length;
        // A slot's device copy suits one material and mesh, so Use drops it; compare before Mesh
        // is overwritten below.
        if (Slot is null)
            Slot = new MaterialSlot(material);
        else if (Slot.Material != material || Mesh != mesh)
            Slot.Use(material);
        Mesh = mesh;
        Layer = layer;
        CastsShadow = castsShadow;
    }
}
