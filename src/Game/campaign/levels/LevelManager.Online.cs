namespace Vorax.Campaign;

// The ways out of the campaign, to other players.
public sealed partial class LevelManager
{
    /// <summary>Leads back from the online game.</summary>
    public SceneReference mainMenuLoaderScene = new("Main menu loader");

    /// <summary>Where a player waits for his server.</summary>
    public SceneReference multiplayerLobbyScene = new("Online lobby");

    /// <summary>The hub of those who fight each other.</summary>
    public SceneReference multiplayerGameScene = new("Online arena");

    /// <summary>The hub of all others.</summary>
    public SceneReference plateauScene = new("Online hub");

    public LevelData oilRigDeathmatchLevel = new()
    {
        levelName = "Online_Deathmatch",
        gameMode = GameManager.GameMode.Deathmatch,
        music = AudioManager.MusicEvents.Music_Play_Electro,
    };

    public LevelData freeroamLevel = new()
    {
        levelName = "Online_Freeroam",
        gameMode = GameManager.GameMode.Freeroam,
        music = AudioManager.MusicEvents.Music_Play_Stage_Music,
    };

    /// <summary>To the server whose address the player chose.</summary>
    public void LoadMultiplayerStaticIP()
    {
        if (LoadLobby(oilRigDeathmatchLevel))
            MatchmakingManager.Instance.useMatchmaking = false;
    }

    /// <summary>To a server that the matchmaker finds.</summary>
    public void LoadMultiplayerWithMatchmaking(MatchmakingManager.MatchmakingConfigurations matchmakingConfiguration)
    {
        bool roams = matchmakingConfiguration == MatchmakingManager.MatchmakingConfigurations.Freeroam;
        if (!LoadLobby(roams ? freeroamLevel : oilRigDeathmatchLevel))
            return;
        MatchmakingManager.Instance.useMatchmaking = true;
        MatchmakingManager.Instance.matchmakingConfiguration = matchmakingConfiguration;
        // It comes up while the view fades.
        if (!MatchmakingManager.Instance.hasService)
            _ = HomeServers.Instance.Find(isArena: !roams);
    }

    private bool LoadLobby(LevelData level)
    {
        bool isOnItsWay = SceneLoader.Instance?.LoadScene(
            multiplayerLobbyScene, stopAudio: true, showLoadingOverlay: false, fadeIn: false, fadeOut: true) ?? false;
        if (!isOnItsWay)
            return false;
        LevelSettings.mods.Reset();
        LevelSettings.activeLevelData = level;
        HeadlessNetworkManager.connectOnStart = true;
        return true;
    }
}
