using Vorax.Content.Arenas;
using Vorax.Content;

namespace Vorax.Scenarios;

/// <summary>Lets somebody fall out of each place and shows what he sees of it.</summary>
public sealed class FallsScenario : Scenario
{
    private const float SecondsBetweenPictures = 0.45f;
    private const float LongestFall = 9;

    /// <summary>Whole and white, or whole and black, for longer than this is no scene.</summary>
    private const float LongestBlindness = 1.2f;

    public override string Name => "falls";

    public override string About => "a deadly fall in each place: a short scene, then the review";

    public override float Seconds => 60 * ArenaCatalogue.All.Count;

    public override void Build() => World.Scenes.Load(GameContent.FirstScene);

    public override IEnumerator<Wait> Script()
    {
        var guest = new MatchGuest(World, Player);
        yield return Wait.Run(guest.WaitForMenu());
        foreach (var arena in ArenaCatalogue.All)
            yield return Wait.Run(Fall(guest, arena));
    }

    private IEnumerator<Wait> Fall(MatchGuest guest, Arena arena)
    {
        yield return Wait.Run(guest.Enter(LevelIn(arena)));
        yield return Wait.Run(guest.GetReady());
        var rig = guest.Rig;
        rig.StartPlayerWithVelocity(new Vector3(0, -50, 0));
        rig.Position = new Vector3(30, arena.FallHeight + 45, -150);
        while (guest.Match.state != GameManager.GameState.Complete)
            yield return Wait.Frame;
        string place = arena.Name.ToLowerInvariant().Replace(' ', '_');
        double begun = World.Clock.Time;
        double nextPicture = begun;
        float blind = 0;
        float longestBlind = 0;
        // Until he stands at the start again.
        while (Vector3.Distance(rig.Position, arena.Start) > 1 && World.Clock.Time < begun + LongestFall)
        {
            if (World.Clock.Time >= nextPicture)
            {
                nextPicture += SecondsBetweenPictures;
                Mark($"{place} {World.Clock.Time - begun:0.0}");
            }
            blind = World.Drawing.Screen.Fade.A > 0.95f ? blind + World.Clock.DeltaTime : 0;
            longestBlind = Math.Max(longestBlind, blind);
            yield return Wait.Frame;
        }
        double seconds = World.Clock.Time - begun;
        Figure($"{place}_fall", seconds, "s");
        Figure($"{place}_blind", longestBlind, "s");
        Check($"{place}_ends", seconds < LongestFall, $"he still falls after {seconds:0.0} s");
        Check($"{place}_is_seen", longestBlind <= LongestBlindness, $"nothing is seen for {longestBlind:0.0} s");
        yield return Wait.Run(guest.WaitForReview());
    }

    private static LevelData LevelIn(Arena arena) => new()
    {
        levelName = "Fall",
        levelDisplayName = arena.Name,
        levelEnvironment = Enum.GetValues<LevelData.LevelEnvironments>()
            .First(environment => environment.ToString().Equals(arena.Name.Replace(" ", ""), StringComparison.OrdinalIgnoreCase)),
        gameMode = GameManager.GameMode.Annihilation,
    };
}
