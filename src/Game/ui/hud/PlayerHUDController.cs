using Vorax.Engine;

namespace Vorax.Campaign.HUD;

/// <summary>What the player reads while he plays.</summary>
public partial class PlayerHUDController : Component
{
    public enum HUDStates
    {
        Disabled = 0,
        Enabled = 1,

        /// <summary>Only the line in the middle.</summary>
        OverlayOnly = 2,
    }

    public TextLocalizationController? textOverlayText;

    public HUDStates hudState { get; private set; }

    public void SetGameHUDState(HUDStates state) => hudState = state;

    /// <summary>Shows a text in the line in the middle.</summary>
    public void CreateHUDNotification(LocalizableString text)
    {
        if (GameSettingsManager.hudActive)
            textOverlayText?.SetString(text);
    }

    /// <summary>Says how the match ended.</summary>
    public void SetGameCompleteOverlayActive(GameManager.GameCompleteCondition condition)
    {
        string? ending = condition switch
        {
            <= GameManager.GameCompleteCondition.PlayerKilled => "player_killed",
            GameManager.GameCompleteCondition.TimeOut => "time_out",
            GameManager.GameCompleteCondition.ObjectiveDestroyed => "objective_destroyed",
            GameManager.GameCompleteCondition.BossKilled => "boss_destroyed",
            GameManager.GameCompleteCondition.MultiplayerWins or GameManager.GameCompleteCondition.MultiplayerLoses => null,
            _ => "level_complete",
        };
        if (condition <= GameManager.GameCompleteCondition.PlayerKilled)
            AudioManager.Instance?.Play(
                AudioManager.Announcement.GameOver, AudioManager.Priority.Immediate, AudioManager.Condition.GameStateIsValid);
        if (ending is not null)
            CreateHUDNotification(new LocalizableString("hud_overlay_notification_game_complete_" + ending));
    }
}
