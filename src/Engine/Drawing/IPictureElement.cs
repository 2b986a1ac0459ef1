namespace Vorax.Engine;

/// <summary>A component that shows one picture, on the screen or in the world.</summary>
public interface IPictureElement
{
    Texture? Picture { get; set; }
}
