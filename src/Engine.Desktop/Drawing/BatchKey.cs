namespace Vorax.Engine.Desktop;

/// <summary>What two objects must have in common to be drawn by one call.</summary>
internal readonly record struct BatchKey(
    Shader Shader, Mesh Mesh, int Part, int Queue, Texture? First = null, Texture? Second = null, Texture? Third = null)
{
    public Texture? TextureAt(int index) => index switch
    {
        0 => First,
        1 => Second,
        _ => Third,
    };
}
