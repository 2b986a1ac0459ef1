namespace Vorax.Toolbox;

/// <summary>Shows a picture in the present language, and lets go of the one before.</summary>
public abstract class PictureLocalizationBase : LocalizationBase
{
    protected abstract string PictureId { get; }

    protected abstract Texture? Shown { get; set; }

    /// <summary>Without a picture for the id the old one stays.</summary>
    public override void UpdateValue()
    {
        if (LocalizationManager.Instance?.GetTexture(PictureId) is not { } picture)
            return;
        var before = Shown;
        Shown = picture;
        if (before is not null && before != picture)
            World.Shared<TextureShelf>().Release(before);
    }
}
