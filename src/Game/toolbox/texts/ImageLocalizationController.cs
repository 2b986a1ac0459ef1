/*
 * Supplies the base class with a picture id and access to the element; the base's UpdateValue does
 * the swap and releases the old picture.
 */
namespace Vorax.Toolbox;

/// <summary>Keeps the picture element on its object in the present language.</summary>
public sealed class ImageLocalizationController : PictureLocalizationBase
{
    public string spriteId = "";

    private IPictureElement image => field ??= Get<IPictureElement>() ?? throw new InvalidOperationException($"{Object.Name} shows no picture.");

    protected override string PictureId => spriteId;

    protected override Texture? Shown
    {
        get => image.Picture;
        set => image.Picture = value;
    }

    public void SetSprite(string spriteId)
    {
        // Must come before UpdateValue, which reads the id through PictureId.
        this.spriteId = spriteId;
        UpdateValue();
    }
}
