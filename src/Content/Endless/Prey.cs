using Vorax.Content.Enemies;
using static Vorax.Content.Zones.Waves;
using static Vorax.SpawnWaveData;

namespace Vorax.Content.Endless;

/// <summary>Waves that only want to be shot: a breath between two fights, and points for whoever is quick.</summary>
internal static class Prey
{
    private const float Seconds = 10;

    public static readonly SpawnWaveData[] Waves =
    [
        Timed(1, Seconds, Circle(TrainingTargetTemplate.Template, 16, Position.Center, 36)),
        Timed(1, Seconds, Column(TrainingTargetTemplate.Template, 10, Position.Left), Column(TrainingTargetTemplate.Template, 10, Position.Right)),
        Timed(1, Seconds, Circle(TrainingTargetTemplate.Template, 8, Position.Front, 18), Circle(TrainingTargetTemplate.Template, 8, Position.Top, 18)),
    ];
}
