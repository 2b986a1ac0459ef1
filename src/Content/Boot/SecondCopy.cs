using Vorax.Content.Texts;
using Vorax.Engine;

namespace Vorax.Content.Boot;

/// <summary>What a copy of the game does that finds another one running: it passes on its link and has something to say.</summary>
public static class SecondCopy
{
    /// <returns>Words for the player, in his language.</returns>
    public static string Yield(Storage storage, LaunchDetails launch)
    {
        if (launch.isDeeplink)
            LinkInbox.Leave(storage, launch);
        // Settings are only read here: the other copy keeps them.
        using var world = new World { Storage = storage };
        using var turn = world.Enter();
        BootstrapManager.IdentifyInitialLanguage();
        var texts = new GameObject("Texts");
        texts.Add<LocalizationManager>().file = TextTable.Load();
        texts.Enter();
        return new LocalizableString(launch.isDeeplink ? "already_running_link" : "already_running").GetValue();
    }
}
