namespace Vorax.Campaign;

public static class GameManagerUtility
{
    /// <summary>Whether players meet each other in that mode.</summary>
    public static bool IsMultiplayer(GameManager.GameMode gameMode) =>
        gameMode is GameManager.GameMode.Deathmatch || IsTeamMultiplayer(gameMode);

    /// <summary>Whether time counts in that mode.</summary>
    public static bool HasClock(GameManager.GameMode gameMode) => gameMode is
        GameManager.GameMode.Timed
        or GameManager.GameMode.Survival
        or GameManager.GameMode.Boss
        or GameManager.GameMode.Endless;

    public static bool IsTeamMultiplayer(GameManager.GameMode gameMode) => gameMode is
        GameManager.GameMode.TeamDeathmatch
        or GameManager.GameMode.CaptureTheFlag
        or GameManager.GameMode.ShardCapture;
}
