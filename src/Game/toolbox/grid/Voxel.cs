namespace Vorax.Toolbox;

/// <summary>One solid cube of a mesh cut into cubes.</summary>
/// <param name="front">Lies on a surface that faces the way from which the mesh was looked through.</param>
public readonly record struct Voxel(Vector3 position, Vector2 uv, bool fill, bool front)
{
    public bool isEmpty => !fill;

    public bool isFrontFace => fill && front;

    public bool isBackFace => fill && !front;
}
