using Vorax.Content.Arenas;

namespace Vorax.Content.Training;

/// <summary>All lessons.</summary>
internal static class TrainingLevels
{
    /// <summary>In the order of the screen for training, each with a film that tells what it is about.</summary>
    public static readonly (LevelData Level, Film Film)[] All =
    [
        (FirstFlight.Level, Films.Grapple),
        (ChallengeCourse.Level, Films.FastGrappling),
        (OtherLessons.Combat, Films.Shooting),
        (OtherLessons.Movement, Films.Tension),
        (OtherLessons.Advanced, Films.Blink),
    ];

    /// <summary>What everybody goes through who plays for the first time.</summary>
    public static readonly LevelData[] First = [FirstFlight.Level];

    /// <summary>Where a lesson takes place.</summary>
    public static Arena PlaceOf(LevelData? lesson) => lesson == ChallengeCourse.Level ? Straits.Arena : Bay.Arena;
}
