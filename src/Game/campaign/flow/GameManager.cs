namespace Vorax.Campaign;

/// <summary>Runs the match of a level.</summary>
public sealed partial class GameManager : Singleton<GameManager>, IAnnouncedMatch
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

    public enum GameState
    {
        Intro = 0,
        Ready = 1,
        Active = 2,
        Complete = 3,
    }

    public GameMode gameMode { get; set; }

    public GameState state { get; private set; }

    public bool IsActive => state == GameState.Active;

    public bool IsTutorial => gameMode == GameMode.Tutorial;

    public bool IsSandbox => gameMode == GameMode.Sandbox;

    public bool IsMultiplayer => GameManagerUtility.IsMultiplayer(gameMode);

    protected override void Initialize() { }
}
