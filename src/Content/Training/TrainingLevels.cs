using Vorax.Campaign;
using Vorax.Content.Arenas;

namespace Vorax.Content.Training;

/// <summary>All lessons.</summary>
internal static class TrainingLevels
{
    /// <summary>What everybody goes through who plays for the first time.</summary>
    public static readonly LevelData[] First = [FirstFlight.Level];

    /// <summary>Only found on the screen for training, in this order.</summary>
    public static readonly LevelData[] Others = [ChallengeCourse.Level, OtherLessons.Combat, OtherLessons.Movement, OtherLessons.Advanced];

    /// <summary>Where a lesson takes place.</summary>
    public static Arena PlaceOf(LevelData? lesson) => lesson == ChallengeCourse.Level ? Straits.Arena : Bay.Arena;
}
