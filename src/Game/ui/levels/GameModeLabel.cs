namespace Vorax.UI;

/// <summary>What a level is about, in one word.</summary>
public sealed class GameModeLabel : LevelPanel
{
    public TextLocalizationController? labelText;

    public void SetGameMode(GameManager.GameMode gameMode)
    {
        labelText?.SetStringId("game_mode_" + gameMode.ToString().ToLowerInvariant());
        animator?.SetInteger(AnimatorHashes.State, (int)gameMode);
    }
}
