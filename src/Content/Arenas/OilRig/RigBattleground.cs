using static Vorax.Content.Arenas.RigLayout;

namespace Vorax.Content.Arenas;

/// <summary>The rig as a place where everybody fights everybody: one begins and comes back in the open air, each time somewhere else.</summary>
internal static class RigBattleground
{
    /// <summary>A short rope from the next lantern.</summary>
    private const float BelowLantern = 20;

    public static readonly Vector3[] Places = [.. HomeLine.Concat(HighLine).Select(static lantern => lantern - new Vector3(0, BelowLantern, 0))];

    public static IEnumerable<HubGround> Build()
    {
        var middle = OilRig.Arena.SpawnBounds.Center;
        return
        [
            new HubGround
            {
                box = OilRig.Arena.SpawnBounds, isBattleground = true,
                returnPlaces = [.. Places.Select(place => new Pose(place, Maths.LookRotation((middle - place) with { Y = 0 })))],
            },
        ];
    }
}
