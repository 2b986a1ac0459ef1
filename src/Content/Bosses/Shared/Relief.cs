using System.Numerics;
using Vorax.Campaign;
using Vorax.Content.Match;
using Vorax.Engine;

namespace Vorax.Content.Bosses;

/// <summary>Hangs health in the air again and again where the fight is meant for beginners: it takes them twice as long as others.</summary>
internal sealed class Relief : Component
{
    private const float Interval = 35;

    /// <summary>Stands in the arena of a level.</summary>
    public static readonly Template OnEasy = new("Relief", static root => root.Add<Relief>());

    protected override void OnStart()
    {
        if (LevelSettings.difficulty == LevelSettings.Difficulty.Easy)
            StartRoutine(HangHealth());
    }

    private static IEnumerator<Wait> HangHealth()
    {
        while (true)
        {
            yield return Wait.Seconds(Interval);
            if (GameManager.Instance is { IsActive: true } && SpawnManager.Instance is { } spawner)
                SimplePool.Spawn(Pickups.Health, spawner.GetSpawnPosition(SpawnWaveData.Position.RandomReduced), Quaternion.Identity);
        }
    }
}
