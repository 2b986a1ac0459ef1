namespace Vorax.UI;

/// <summary>Tries the tint of slow motion: a key lets it come, beat and fade. Slow motion itself never ends meanwhile.</summary>
public sealed class ColorFilterTesting : Component
{
    private const float FullTime = 3;
    private const float BeatTime = 5;
    private const float BeatRate = 5;
    private const float FadeRate = 5;
    private const float Gone = 0.01f;

    public Control key = Control.A;

    private Routine? test;

    protected override void OnStart() => LevelSettings.mods.infiniteSlowmo = true;

    protected override void OnFrame()
    {
        if (test is not { IsRunning: true } && World.Devices[key].Pressed)
            test = StartRoutine(Try());
    }

    private IEnumerator<Wait> Try()
    {
        Show(1);
        yield return Wait.Seconds(FullTime);
        float amount = 1;
        for (float time = 0; time < BeatTime; time += Clock.DeltaTime)
        {
            Show(amount = 0.75f + 0.25f * MathF.Cos(BeatRate * time));
            yield return Wait.Frame;
        }
        while (amount > Gone)
        {
            amount = Math.Clamp(amount - FadeRate * amount * Clock.DeltaTime, 0, 1);
            Log.Info($"Tint: {amount}", this);
            Show(amount);
            yield return Wait.Frame;
        }
        Show(0);
    }

    private static void Show(float amount) => ColorFilter.Instance?.SetActiveColorFilterAmount(amount);
}
