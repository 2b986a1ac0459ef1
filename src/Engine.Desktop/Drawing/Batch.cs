namespace Vorax.Engine.Desktop;

/// <summary>Everything that one call can draw: the same part of the same mesh with the same shader and textures.</summary>
internal sealed class Batch(DrawList owner, BatchKey key, MeshProgram program)
{
    public readonly DrawList Owner = owner;
    public readonly BatchKey Key = key;
    public readonly MeshProgram Program = program;

    /// <summary>What the camera sees.</summary>
    public InstanceChain Seen;

    /// <summary>What may throw a shadow into the picture.</summary>
    public InstanceChain Casting;

    /// <summary>Squared distance from the camera to the nearest of what it sees; the largest number where nobody measures.</summary>
    public float Nearest;

    public long LastFrame;

    /// <summary>Set when it has not been used for long and was dropped: ask for a new one then.</summary>
    public bool IsDropped;

    public SubMesh Part
    {
        get
        {
            var mesh = Key.Mesh;
            // Materials beyond the last sub-mesh draw everything once more.
            return Key.Part < mesh.SubMeshes.Length ? mesh.SubMeshes[Key.Part] : new SubMesh(0, mesh.Triangles.Length);
        }
    }
}
