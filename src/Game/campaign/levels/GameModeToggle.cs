namespace Vorax.Campaign;

/// <summary>Shows or hides things by the kind of run that the program was built for.</summary>
public sealed class GameModeToggle : Component
{
    public GameSettingsManager.GameModes enabledGameMode;
    public readonly AuthoredEvent<bool> onToggle = new();

    protected override void OnStart()
    {
        GameSettingsManager.OnGameModeChanged += Toggle;
        Toggle(GameSettingsManager.gameMode);
    }

    protected override void OnDestroy() => GameSettingsManager.OnGameModeChanged -= Toggle;

    private void Toggle(GameSettingsManager.GameModes gameMode) => onToggle.Raise(gameMode == enabledGameMode);
}
