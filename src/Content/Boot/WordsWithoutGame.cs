using Vorax.Content.Texts;

namespace Vorax.Content.Boot;

/// <summary>A text in the player's language for when the game itself does not run.</summary>
internal static class WordsWithoutGame
{
    /// <param name="storage">Where his settings are; they are only read.</param>
    /// <param name="id">Which text.</param>
    public static string Get(Storage storage, string id)
    {
        using var world = new World { Storage = storage };
        using var turn = world.Enter();
        BootstrapManager.IdentifyInitialLanguage();
        var texts = new GameObject("Texts");
        texts.Add<LocalizationManager>().file = TextTable.Load();
        texts.Enter();
        return new LocalizableString(id).GetValue();
    }
}
