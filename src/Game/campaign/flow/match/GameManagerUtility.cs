namespace Vorax.Campaign;

public static class GameManagerUtility
{
    /// <summary>Whether players meet each other in that mode.</summary>
    public static bool IsMultiplayer(GameManager.GameMode gameMode) =>
        gameMode is GameManager.GameMode.Deathmatch || IsTeamMultiplayer(gameMode);

    public static bool IsTeamMultiplayer(GameManager.GameMode gameMode) => gameMode is
        GameManager.GameMode.TeamDeathmatch
        or GameManager.GameMode.CaptureTheFlag
        or GameManager.GameMode.ShardCapture;
}
