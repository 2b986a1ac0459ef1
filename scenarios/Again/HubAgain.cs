/*
 * Goes online and back twice, and checks after each trip that a match marks as many missiles, and
 * that the rig has the same parts, as before the first trip. CountMarks plays a short match and
 * hands its count to a callback, VisitHub makes the trip, and PartsOfRig lists the rig's objects.
 * Prepare must have set up the bench before the game's first frame, since VisitHub relies on it
 * for a connection.
 */
using Vorax.Content.Enemies;

namespace Vorax.Scenarios;

/// <summary>Into the hub and back: the rig has all that it had, and missiles are marked as before.</summary>
internal sealed class HubAgain : SecondVisit
{
    private const float RoundTrip = 0.05f;
    private const float Away = 70;

    private Bench bench = null!;

    public override string Name => "hub";

    public override void Prepare()
    {
        bench = new Bench(seed: 1, CompanyYard.Register);
        CompanyYard.Register(World);
        bench.Accompany(World, RoundTrip, loss: 0);
    }

    public override IEnumerator<Wait> Try()
    {
        int marked = 0;
        yield return Wait.Run(CountMarks("before the hub", count => marked = count));
        // Taken in the menu after a match, as are the later lists, so that all three describe the
        // rig at the same point.
        var rig = PartsOfRig();
        for (int visit = 1; visit <= 2; visit++)
        {
            yield return Wait.Run(VisitHub());
            int markedNow = 0;
            yield return Wait.Run(CountMarks($"after hub {visit}", count => markedNow = count));
            Compare("marked missiles", marked, markedNow);
            CompareAll("parts of the rig", rig, PartsOfRig());
        }
        // Without this, 0 marks before and 0 after would pass as alike.
        Compare("missiles are marked at all", true, marked > 0);
    }

    private IEnumerator<Wait> VisitHub()
    {
        LevelManager.Instance.LoadMultiplayerStaticIP();
        yield return Wait.Run(Await(() => Bench.IsPlaying(World)));
        // Await gives up silently, so a connection that never came is noted here.
        Compare("gets online", true, Bench.IsPlaying(World));
        yield return Wait.RealSeconds(2);
        HeadlessNetworkManager.singleton!.ReturnToMainMenu();
        yield return Wait.RealSeconds(1);
        yield return Wait.Run(Guest.WaitForMenu());
    }

    // One missile comes towards him.
    private IEnumerator<Wait> CountMarks(string when, Action<int> tell)
    {
        // An iterator cannot return a number besides its waits, hence the callback.
        yield return Wait.Run(Guest.Enter(LevelManager.Instance.adventureLevels.levelList[0]));
        yield return Wait.Run(Guest.GetReady());
        var rig = Guest.Rig;
        rig.StartPlayerWithVelocity(new Vector3(0, 25, 10));
        yield return Wait.Seconds(0.5f);
        SimplePool.Spawn(WarheadMissile.Template, rig.Position + rig.hmdTransform.Forward * Away + Vector3.UnitY * 10, Quaternion.Identity);
        yield return Wait.Seconds(0.35f);
        Mark($"a missile {when}");
        yield return Wait.Frame;
        var marks = new List<HUDIndicator>();
        World.FindAll(marks);
        // Counts indicators by their animator's flag, since FindAll may also find ones that are
        // not shown.
        tell(marks.Count(static mark => mark.Get<Animator>()!.GetBool(AnimatorHashes.IsVisible)));
        Player.Tap(PlayerAction.Pause);
        yield return Wait.RealSeconds(1);
        yield return Wait.Run(Mouse.Click("pause_menu_quit"));
        yield return Wait.Run(Guest.WaitForMenu());
        yield return Wait.RealSeconds(0.5f);
    }

    private List<string> PartsOfRig()
    {
        var names = new List<string>();
        Add(World.FindAny<GrapplePlayer>()!.Object, "");
        return names;

        void Add(GameObject part, string above)
        {
            // Names are whole paths, such as /Rig/Head/Eye, so a part that moved to another parent
            // counts as different. The order of children does not matter, as CompareAll sorts.
            string name = $"{above}/{part.Name}";
            names.Add(name);
            foreach (var child in part.Children)
                Add(child, name);
        }
    }
}
