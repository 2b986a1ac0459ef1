namespace Vorax.UI;

/// <summary>No sharks for those whom they frighten.</summary>
public sealed class LevelPhobiaModeMenuController : LevelPanel
{
    public UIButton phobiaModeButton = null!;

    protected override void OnStart()
    {
        phobiaModeButton.SetToggled(GameSettingsManager.phobiaModeActive);
        phobiaModeButton.onToggled.Add(SetPhobiaMode);
    }

    public void SetPhobiaMode(bool active) => GameSettingsManager.phobiaModeActive = active;

    public override void SetVisible(bool visible)
    {
        base.SetVisible(visible);
        phobiaModeButton.SetVisible(visible);
        phobiaModeButton.SetToggled(GameSettingsManager.phobiaModeActive);
    }
}
