namespace Vorax.Campaign;

/// <summary>What a place is furnished with, and the waves that only fit there.</summary>
public sealed class EndlessLevelLayout
{
    public Template? gridArena;
    public List<SpawnWaveData> tracerSpawnWaves = [];
    public List<SpawnWaveData> goldenTracerSpawnWaves = [];
}
