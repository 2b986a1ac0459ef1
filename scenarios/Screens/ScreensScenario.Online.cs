/*
 * Takes the tour online: into a shared place by its address, through the pause menu to the shop,
 * and back to the main menu. Build calls OpenHub once, which sets up the bench that the world
 * plays against; Tour calls VisitHub with each hand, and Finish disposes of the bench.
 */
using Vorax.Content.Online;

namespace Vorax.Scenarios;

// A visit to a place that many share, with the screens that only it has.
public sealed partial class ScreensScenario
{
    private const double LongestWay = 30;
    private const float RoundTrip = 0.05f;

    private Bench? bench;

    // The same yard for server and player: what stands there does not matter to who reads.
    private void OpenHub()
    {
        bench = new Bench(seed: 1, CompanyYard.Register);
        CompanyYard.Register(World);
        bench.Accompany(World, RoundTrip, loss: 0);
    }

    private IEnumerator<Wait> VisitHub(MenuHand hand, string name)
    {
        yield return Wait.Run(Visit(hand, "menu_online", null));
        yield return Wait.Run(Visit(hand, "online_by_address", null));
        yield return Wait.Run(hand.Use("menu_fly"));
        // Looks once a frame and gives up after 30 unscaled seconds, so a connection that never
        // comes fails the check below instead of holding up the script.
        for (double end = World.Clock.UnscaledTime + LongestWay; !Bench.IsPlaying(World) && World.Clock.UnscaledTime < end;)
            yield return Wait.Frame;
        Check($"{name}_gets_online", Bench.IsPlaying(World), $"he is in {World.Scenes.ActiveName}");
        yield return Wait.RealSeconds(1.5f);
        yield return Wait.Run(hand.Press(hand.PauseKey));
        yield return Wait.RealSeconds(0.6f);
        yield return Wait.Run(Look("online menu"));
        (PersistentData.data.credits, PersistentData.data.cosmeticsOwned, PersistentData.data.cosmeticsEquipped) = (Trails.All[0].price, [], []);
        // The credits have just been set to the price of the first trail and the owned ones
        // cleared, so the second hand can buy it again.
        yield return Wait.Run(Visit(hand, "menu_shop", "shop"));
        yield return Wait.Run(hand.Use("shop_buy"));
        Check($"{name}_buys", Trails.All[0].isOwned, "the first trail is not his");
        yield return Wait.Run(Visit(hand, "menu_back", null));
        yield return Wait.Run(hand.Use("pause_menu_quit"));
        yield return Wait.Run(guest.WaitForMenu());
        yield return Wait.RealSeconds(1);
        Check($"{name}_comes_back_from_others", hand.Find("Address") is not null, "he has to look for the address again");
        yield return Wait.Run(Visit(hand, "menu_back", null));
    }
}
