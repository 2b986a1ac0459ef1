using Vorax.Campaign;
using Vorax.Content.Arenas;

namespace Vorax.Content.Training;

/// <summary>All lessons.</summary>
internal static class TrainingLevels
{
    /// <summary>What everybody goes through who plays for the first time.</summary>
    public static readonly LevelData[] First = [FirstFlight.Level];

    /// <summary>Where a lesson takes place.</summary>
    public static Arena PlaceOf(LevelData? level) => Bay.Arena;
}
