namespace Vorax.Campaign;

public sealed partial class GameManager
{
    public enum GameMode
    {
        Annihilation = 0,
        Timed = 1,
        Survival = 2,
        Boss = 3,
        Sandbox = 4,
        Tutorial = 5,
        Collection = 6,
        Endless = 7,
        Deathmatch = 8,
        TeamDeathmatch = 9,
        CaptureTheFlag = 10,
        ShardCapture = 11,
        Freeroam = 12,
    }

    /// <summary>A choice of modes: bit n stands for mode n.</summary>
    [Flags]
    public enum GameModeMask
    {
        Annihilation = 1 << GameMode.Annihilation,
        Timed = 1 << GameMode.Timed,
        Survival = 1 << GameMode.Survival,
        Boss = 1 << GameMode.Boss,
        Sandbox = 1 << GameMode.Sandbox,
        Tutorial = 1 << GameMode.Tutorial,
        Collection = 1 << GameMode.Collection,
        Endless = 1 << GameMode.Endless,
        Deathmatch = 1 << GameMode.Deathmatch,
        TeamDeathmatch = 1 << GameMode.TeamDeathmatch,
        CaptureTheFlag = 1 << GameMode.CaptureTheFlag,
        ShardCapture = 1 << GameMode.ShardCapture,
        Freeroam = 1 << GameMode.Freeroam,
        All = -1,
    }

    public enum GameState
    {
        /// <summary>The level is being presented.</summary>
        Intro = 0,

        /// <summary>Everything waits for the player's first hook or zip.</summary>
        Ready = 1,
        Active = 2,
        Complete = 3,
    }

    public enum GameCompleteCondition
    {
        Incomplete = 0,
        PlayerFell = 1,
        PlayerKilled = 2,
        TimeOut = 3,
        LevelComplete = 4,
        ObjectiveDestroyed = 5,
        BossKilled = 6,
        MultiplayerWins = 7,
        MultiplayerLoses = 8,
        MultiplayerTeamRedWins = 9,
        MultiplayerTeamBlueWins = 10,
        MultiplayerTeamDraw = 11,
    }
}
