namespace Vorax.UI;

/// <summary>
/// Tints the whole picture: in slow motion, before a level and after it. One channel is on at a time; slow motion's follows
/// the speed of time by itself.
/// </summary>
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
    private static readonly ValueName OutlineColorName = "_ColorFilterOutlineColor";
    private static readonly ValueName AmountName = "_ColorFilterAmount";

    /// <summary>One for each channel; channels without one look like slow motion.</summary>
    public Dictionary<ColorFilterChannel, ColorFilterData> filters = [];

    private ColorFilterData? customFilter;

    public ColorFilterChannel activeColorFilter { get; private set; }

    /// <summary>0 leaves the picture as it is.</summary>
    public float amount { get; private set; }

    public void SetActiveColorFilter(ColorFilterChannel channel, float amount)
    {
        activeColorFilter = channel;
        SetActiveColorFilterAmount(amount);
    }

    public void SetActiveColorFilterToCustom(ColorFilterData data, float amount)
    {
        customFilter = data;
        SetActiveColorFilter(ColorFilterChannel.Custom, amount);
    }

    public void SetActiveColorFilterAmount(float amount)
    {
        this.amount = amount;
        SetShaderGlobals(GetActiveColorFilterData());
    }

    /// <summary>Changes how much of the tint shows, and nothing else.</summary>
    public void SetAmount(float newAmount)
    {
        amount = newAmount;
        World.Drawing.Globals.Set(AmountName, newAmount);
    }

    public ColorFilterData? GetActiveColorFilterData() =>
        (activeColorFilter == ColorFilterChannel.Custom ? customFilter : filters.GetValueOrDefault(activeColorFilter))
        ?? filters.GetValueOrDefault(ColorFilterChannel.Slowmo);

    /// <summary>Shows a record whatever channel is on. Without one the picture keeps the last.</summary>
    public void SetShaderGlobals(ColorFilterData? data)
    {
        if (data is null)
            return;
        var values = World.Drawing.Globals;
        for (int i = 0; i < Stops.Length; i++)
            values.Set(Stops[i], data.gradientMap.Evaluate(i / (Stops.Length - 1f)));
        values.Set(Power, data.gradientMapPower);
        values.Set(MapAmount, data.gradientMapAmount);
        values.Set(Exposure, data.exposure);
        values.Set(OutlineColorName, data.outlineColor);
        values.Set(AmountName, amount);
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
            SetAmount(TimeManager.isPaused ? 0 : 1 - 2 * (timeScale - 0.5f));
    }
}
