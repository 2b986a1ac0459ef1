using Difficulty = Vorax.LevelSettings.Difficulty;

namespace Vorax.Campaign;

/// <summary>Begins on Easy, whatever the player chose, and gets harder with time.</summary>
public sealed class EndlessGameMode(GameManager owner) : BaseGameMode(owner)
{
    private const float easyDifficultyTime = 120;
    private const float normalDifficultyTime = 480;

    private Difficulty priorDifficultySetting;

    public override void Enter()
    {
        priorDifficultySetting = LevelSettings.difficulty;
        LevelSettings.difficulty = Difficulty.Easy;
    }

    public override void Execute()
    {
        if (!owner.isActive)
            return;
        owner.gameTime += owner.Clock.DeltaTime;
        if (LevelSettings.difficulty == Difficulty.Easy && owner.gameTime > easyDifficultyTime)
            RaiseTo(Difficulty.Normal);
        else if (LevelSettings.difficulty == Difficulty.Normal && owner.gameTime > easyDifficultyTime + normalDifficultyTime)
            RaiseTo(Difficulty.Hard);
    }

    public override void Exit() => LevelSettings.difficulty = priorDifficultySetting;

    private void RaiseTo(Difficulty difficulty)
    {
        LevelSettings.difficulty = difficulty;
        string name = LocalizationManager.Instance?.GetString(LocalizationManager.GetDifficultySettingsId(difficulty)) ?? "";
        var text = new LocalizableString("endless_difficulty_upgrade");
        text.variables.Add(new LocalizableString.Variable("DIFFICULTY", name));
        owner.player?.hudController?.CreateHUDNotification(text);
        AudioManager.Instance?.PlayAudio("Boss_Intro_Info_Panel_Appear");
    }
}
