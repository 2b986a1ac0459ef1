using Vorax.Engine;

namespace Vorax.Campaign;

/// <summary>Tints the whole picture: in slow motion, before a level and after it.</summary>
public sealed class ColorFilter : Singleton<ColorFilter>
{
    public enum ColorFilterChannel
    {
        Slowmo = 0,
        LevelStart = 1,
        LevelReviewSuccess = 2,
        LevelReviewFail = 3,
        Custom = 4,
        MultiplayerRedTeamWins = 5,
        MultiplayerBlueTeamWins = 6,
        MultiplayerDraw = 7,
    }

    private static readonly ValueName[] Stops =
        ["_GradientMap0", "_GradientMap1", "_GradientMap2", "_GradientMap3", "_GradientMap4", "_GradientMap5"];

    private static readonly ValueName Power = "_GradientMapPower";
    private static readonly ValueName MapAmount = "_GradientMapAmount";
    private static readonly ValueName Exposure = "_ColorFilterExposure";
    private static readonly ValueName Amount = "_ColorFilterAmount";

    /// <summary>One for each channel; channels without one look like slow motion.</summary>
    public Dictionary<ColorFilterChannel, ColorFilterData> filters = [];

    public ColorFilterChannel activeColorFilter { get; private set; }

    /// <summary>0 leaves the picture as it is.</summary>
    public float amount { get; private set; }

    public void SetActiveColorFilter(ColorFilterChannel channel, float amount)
    {
        activeColorFilter = channel;
        SetActiveColorFilterAmount(amount);
        if ((filters.GetValueOrDefault(channel) ?? filters.GetValueOrDefault(ColorFilterChannel.Slowmo)) is not { } data)
            return;
        var values = World.Drawing.Globals;
        for (int i = 0; i < Stops.Length; i++)
            values.Set(Stops[i], data.gradientMap.Evaluate(i / (Stops.Length - 1f)));
        values.Set(Power, data.gradientMapPower);
        values.Set(MapAmount, data.gradientMapAmount);
        values.Set(Exposure, data.exposure);
    }

    public void SetActiveColorFilterAmount(float amount)
    {
        this.amount = amount;
        World.Drawing.Globals.Set(Amount, amount);
    }

    protected override void Initialize()
    {
        TimeManager.OnTimeScaleChanged += FollowSlowMotion;
        World.Scenes.Loaded += BeginScene;
        BeginScene("");
    }

    protected override void OnDestroy()
    {
        TimeManager.OnTimeScaleChanged -= FollowSlowMotion;
        World.Scenes.Loaded -= BeginScene;
    }

    private void BeginScene(string scene) => SetActiveColorFilter(ColorFilterChannel.Slowmo, 0);

    private void FollowSlowMotion(float timeScale)
    {
        if (activeColorFilter == ColorFilterChannel.Slowmo)
            SetActiveColorFilterAmount(TimeManager.isPaused ? 0 : 1 - 2 * (timeScale - 0.5f));
    }
}
