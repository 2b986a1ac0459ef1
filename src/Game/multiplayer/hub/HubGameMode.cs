using Vorax.Campaign.Game.GameModes;

namespace Vorax.Multiplayer;

/// <summary>Many share a hub, and so one difficulty, whatever each has chosen for his campaign.</summary>
public sealed class HubGameMode(GameManager owner) : BaseGameMode(owner)
{
    private LevelSettings.Difficulty priorDifficultySetting;

    public override void Enter()
    {
        priorDifficultySetting = LevelSettings.difficulty;
        LevelSettings.difficulty = LevelSettings.Difficulty.Normal;
    }

    public override void Exit() => LevelSettings.difficulty = priorDifficultySetting;
}
