namespace Vorax.Campaign;

/// <summary>On the button that leads to the weekly challenge: it can be used as soon as it is known which one it is.</summary>
public sealed class EndlessWeeklyMainMenuButton : Component
{
    private UIButton endlessModeUIButton = null!;

    protected override void OnStart()
    {
        endlessModeUIButton = Get<UIButton>()!;
        StartRoutine(Open());
    }

    private IEnumerator<Wait> Open()
    {
        endlessModeUIButton.SetEnabled(false);
        var config = RemoteConfigData.Instance;
        while (!config.isDataFetched)
            yield return Wait.Frame;
        endlessModeUIButton.SetEnabled(config.configResponse.requestOrigin != RemoteConfigResponse.ConfigOrigin.Default);
    }
}
