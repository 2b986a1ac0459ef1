namespace Vorax.Content.Boot;

/// <summary>What a copy of the game does that finds another one running: it passes on its link and has something to say.</summary>
public static class SecondCopy
{
    /// <returns>Words for the player, in his language.</returns>
    public static string Yield(Storage storage, LaunchDetails launch)
    {
        if (launch.isDeeplink)
            LinkInbox.Leave(storage, launch);
        return WordsWithoutGame.Get(storage, launch.isDeeplink ? "already_running_link" : "already_running");
    }
}
