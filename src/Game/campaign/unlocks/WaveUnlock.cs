namespace Vorax.Campaign;

/// <summary>Presented when a wave of a level begins.</summary>
/// <param name="wave">The first is 1.</param>
public sealed class WaveUnlock(Template? prefab, string unlockName, string levelName, int wave) : UnlockBase(prefab)
{
    public override string unlockName { get; } = unlockName;

    public override void BeginScene()
    {
        if (SpawnManager.Instance is { } spawner)
            spawner.OnWaveStart += SpawnManager_OnWaveStart;
    }

    private void SpawnManager_OnWaveStart(int started, int waveIndex)
    {
        if (started == wave && isGameModeValid && GameManager.Instance!.levelData!.levelName == levelName)
            TriggerUnlock();
    }
}
