using Vorax.Engine;

namespace Vorax.Campaign;

/// <summary>Opens the way to the weekly challenge as soon as it is known which one it is.</summary>
public sealed class EndlessWeeklyMainMenuButton : Component
{
    public UIButton endlessModeUIButton = null!;

    protected override void OnStart() => StartRoutine(Open());

    private IEnumerator<Wait> Open()
    {
        endlessModeUIButton.SetEnabled(false);
        var config = RemoteConfigData.Instance;
        while (!config.isDataFetched)
            yield return Wait.Frame;
        endlessModeUIButton.SetEnabled(config.configResponse.requestOrigin != RemoteConfigResponse.ConfigOrigin.Default);
    }
}
