using Vorax.Content.Enemies;
using Vorax.Content.Hazards;
using static Vorax.Content.Zones.Waves;
using static Vorax.Campaign.SpawnWaveData;

namespace Vorax.Content.Endless;

/// <summary>Waves that only want to be shot: a breath between two fights, and points for whoever is quick.</summary>
internal static class Prey
{
    private const float Seconds = 14;

    public static readonly SpawnWaveData[] Waves =
    [
        Timed(1, Seconds, Stream(StreamTemplates.First)),
        Timed(1, Seconds, Stream(StreamTemplates.Round, turn: 90)),
        Timed(1, Seconds, Stream(StreamTemplates.Spiral, turn: 180)),
        Timed(1, 10, Circle(TrainingTargetTemplate.Template, 8, Position.Front, 18), Circle(TrainingTargetTemplate.Template, 8, Position.Top, 18)),
    ];

    public static readonly SpawnWaveData[] Golden =
    [
        Timed(1, Seconds, Stream(StreamTemplates.Golden)),
        Timed(1, Seconds, Stream(StreamTemplates.Golden, turn: 135)),
        // One has to call them.
        Timed(1, Seconds, Group(GongTemplate.PassingGolden, 1, Position.Front), Circle(TrainingTargetTemplate.Template, 8, Position.Top, 18)),
    ];
}
