namespace Vorax;

// Pictures with words in them exist once for each language.
public sealed partial class LocalizationManager
{
    private const string PictureFolder = "Textures/";

    /// <summary>The picture in a language, or in the present one. English stands in for a missing one.</summary>
    public Texture? GetTexture(string id, Language language = Language.Undefined)
    {
        if (language == Language.Undefined)
            language = GetLanguage();
        var shelf = World.Shared<TextureShelf>();
        string suffix = language == Language.English ? "" : "_" + language.ToString().ToLowerInvariant();
        if (shelf.Load(PictureFolder + id + suffix) is { } found)
            return found;
        Log.Warning($"Localization error. The texture \"{id}\" does not have a variant in Language {language}. Defaulting to an English texture.");
        var english = shelf.Load(PictureFolder + id);
        if (english is null)
            Log.Warning($"Localization error. The texture \"{id}\" does not exist.");
        return english;
    }
}
