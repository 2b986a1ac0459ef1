/*
 * Measures what repeated joining and leaving costs, and whether purchases stay consistent when the
 * buyer is killed. ComeAndGo reuses one visitor world for all visits and compares the count on its
 * rig with that of an early visit, while Leftovers searches the server and a witness who stays.
 * KillBuyers reports what KilledBuyer has counted.
 */
namespace Vorax.Scenarios;

// The place brings its screens along, and takes them away again.
public sealed partial class TogetherScenario
{
    private const int Visits = 100;
    private const int VisitsWhenShort = 6;
    private const int VisitsUntilPoolsAreFull = 2;

    private void ComeAndGo()
    {
        using var bench = Gather(1);
        var witness = bench.Clients[0];
        var leftovers = new[] { bench.Server.World, witness.World }.Select(static world => new Leftovers(world)).ToArray();
        var visitor = bench.Add(RoundTrip, LostShare);
        int before = 0;
        int after = 0;
        for (int i = 0; i < (IsShort ? VisitsWhenShort : Visits); i++)
        {
            bench.Join(visitor);
            bench.RunUntil(() => Bench.IsPlaying(visitor.World), 10);
            bench.Run(0.3);
            using (visitor.World.Enter())
            {
                var pause = EntityManager.Instance!.player!.pauseMenuController!;
                pause.Pause();
                pause.ShowShop();
                after = CountOf(pause);
                // Follows the count through the first two visits, then stands still. Counts of 40,
                // 44, 44 and 45 leave 44 here, so one object too many is reported at the end.
                before = i < VisitsUntilPoolsAreFull ? after : before;
                visitor.Session.StopClient();
                visitor.Session.Object.Destroy();
            }
            // Only the witness is still connected then; the next visit must not begin before the
            // server has let the visitor go.
            bench.RunUntil(() => bench.Server.Session.Connections.Count == 1, 10);
        }
        bench.Run(2);
        var left = leftovers.SelectMany(static world => world.Find()).ToList();
        Bar("left_behind", left.Count + after - before, 0, "objects, controls and listeners");
        Check("nothing_stays", left.Count == 0, string.Join(", ", left));
    }

    // What hangs on the rig, which lives through all visits.
    private static int CountOf(PauseMenuController pause)
    {
        var settings = (GameSettingsController)pause.fullscreenController!.settingsController;
        return pause.onMenuVisible.Count + settings.settingControls.Count + settings.PagesOf(GameSettingsController.Section.Controls).Count
            + CountBelow(pause.fullscreenController.Object) + CountBelow(EntityManager.Instance!.player!.Object);
    }

    /// <summary>
    /// The root counts too: one with two childless children gives 3.
    /// </summary>
    private static int CountBelow(GameObject root) => 1 + root.Children.Sum(CountBelow);

    private void KillBuyers()
    {
        int kills = IsShort ? 12 : 200;
        var (purchases, wrong) = KilledBuyer.CountWrong(kills);
        Figure("purchases", purchases, $"that were told before {kills} kills");
        Bar("bought_wrong", wrong, 0, "starts that found something paid and not owned, or owned and not paid once");
    }
}
