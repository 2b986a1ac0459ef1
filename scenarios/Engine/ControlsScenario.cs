/*
 * Holds every player action in turn and checks that each one arrives as exactly one press. Build
 * makes a lamp for each action, Script holds and releases the actions one by one, and the lamps
 * count what they see in their own frames. Finish then judges the counts.
 */
namespace Vorax.Scenarios;

/// <summary>One lamp for each action: it rises while the action is held. With your own hands: a test of every key.</summary>
public sealed class ControlsScenario : Scenario
{
    /// <summary>
    /// Two names with the same value would be listed twice here, and both their lamps would then
    /// see two presses.
    /// </summary>
    private static readonly PlayerAction[] Actions = Enum.GetValues<PlayerAction>();

    private readonly List<Lamp> lamps = [];

    public override string Name => "controls";

    public override string About => "every action of the player lights its lamp; play it to try your keys";

    public override IReadOnlyList<float> OtherFrameRates => [30, 144];

    public override void Build()
    {
        foreach (var action in Actions)
        {
            var lamp = World.Create(action.ToString()).Add<Lamp>();
            lamp.Action = action;
            lamps.Add(lamp);
        }
    }

    public override IEnumerator<Wait> Script()
    {
        foreach (var action in Actions)
        {
            Player.Hold(action);
            yield return Wait.Seconds(0.2f);
            Player.Release(action);
        }
        yield return Wait.Frame;
        Mark("all tried");
        // Starts only after the last release, so this second covers the lamps reading their
        // actions at rest.
        var meter = Measure();
        yield return Wait.Seconds(1);
        var cost = meter.Read();
        Figure("frame_garbage", cost.Bytes, "bytes");
        Check("no_garbage", cost.Bytes < 1, "reading input must not allocate");
    }

    /// <summary>
    /// Zero presses means a missed action, two or more that a single hold was counted again.
    /// </summary>
    public override void Finish() =>
        Check("one_press_each", lamps.TrueForAll(static lamp => lamp.Presses == 1), "a lamp missed its press or saw two");

    private sealed class Lamp : Component
    {
        public PlayerAction Action;
        public int Presses;

        protected override void OnFrame()
        {
            var state = World.Actions[Action];
            // Counts the press and not the holding, which goes on for 0.2 seconds.
            if (state.Pressed)
                Presses++;
            Object.LocalPosition = Object.LocalPosition with { Y = state.Amount };
        }
    }
}
