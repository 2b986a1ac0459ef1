using System.Globalization;

namespace Vorax.Campaign;

/// <summary>
/// A number for what a level holds. Two versions of the game may build two levels from one seed: their runs belong on two boards.
/// </summary>
internal static class LevelNumber
{
    private const uint HashStart = 2166136261;
    private const uint HashPrime = 16777619;

    public static string Of(LevelData level)
    {
        uint number = HashStart;
        Add($"{level.levelEnvironment}");
        foreach (var wave in level.spawnWaves)
        {
            Add(string.Create(CultureInfo.InvariantCulture, $"{wave.waveStyle} {wave.waveDuration:0.000} {wave.goToWaveOnWaveCleared}"));
            foreach (var spawn in wave.spawnDefinitions)
                Add(string.Create(CultureInfo.InvariantCulture, $"{spawn.entityPrefab?.Name} {spawn.spawnCountOverride} {spawn.position} {spawn.formation} {spawn.formationScale:0.000}"));
        }
        return number.ToString("x8", CultureInfo.InvariantCulture);

        void Add(string text)
        {
            foreach (char letter in text)
                number = (number ^ letter) * HashPrime;
        }
    }
}
