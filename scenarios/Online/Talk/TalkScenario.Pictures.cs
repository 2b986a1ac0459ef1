/*
 * Sets the stage for the pictures: the scenario's own world and one client meet in an arena, are
 * placed in sight of each other and speak one after the other. BuildStage has to come before Show,
 * which waits for both to gather before it moves them.
 */
namespace Vorax.Scenarios;

// Two who talk, as one of them sees it.
public sealed partial class TalkScenario
{
    private const float RoundTripShown = 0.08f;

    private static readonly Vector3 Place = new(0, 190, -60);

    private void BuildStage()
    {
        bench = new Bench(World.Random.Range(0, int.MaxValue), isArena: true);
        bench.Accompany(World, RoundTripShown, 0);
        bench.Add(RoundTripShown, 0);
    }

    private IEnumerator<Wait> Show()
    {
        var other = bench.Clients[0].World;
        yield return Wait.Run(bench.Gather(World));
        yield return Wait.RealSeconds(1.5f);
        Stand(World, Place);
        // 4 m aside, 1 m up and 18 m ahead, about 18.5 m away.
        Stand(other, Place + new Vector3(4, 1, 18));
        yield return Wait.RealSeconds(0.5f);
        Speak(other);
        yield return Wait.RealSeconds(0.7f);
        Mark("somebody speaks");
        Speak(World);
        yield return Wait.RealSeconds(0.7f);
        Mark("both speak");
        yield return Wait.Frame;
    }

    private static void Speak(World who)
    {
        using var turn = who.Enter();
        who.Microphone = new SpokenFile(SpokenFile.Read(Lines[0]), () => who.Clock.UnscaledTime);
        // Speech then leaves without a key being held.
        GameSettingsManager.talkMode = GameSettings.TalkModes.Always;
    }

    private static void Stand(World who, Vector3 place)
    {
        using var turn = who.Enter();
        // Speed and ropes would otherwise carry him off from the place he is given next.
        EntityManager.Instance!.player!.StopPlayerImmediate(unhookGrapples: true);
        EntityManager.Instance.player.Object.Position = place;
    }
}
