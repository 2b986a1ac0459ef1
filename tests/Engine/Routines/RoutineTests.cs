namespace Vorax.Tests;

public class RoutineTests : IDisposable
{
    private const float Frame = 0.1f;

    private static readonly string[] Numbers = ["1", "2", "3"];

    private readonly World world = new();
    private readonly Host host;
    private readonly List<string> lines = [];

    public RoutineTests() => host = world.Create("Host").Add<Host>();

    private sealed class Host : Component;

    public void Dispose() => world.Dispose();

    public static TheoryData<string, Func<Wait>, int> Waits => new()
    {
        // In frames of 0.1 s at half speed.
        { "frame", () => Wait.Frame, 1 },
        { "nothing at all", () => Wait.Seconds(0), 1 },
        { "game seconds", () => Wait.Seconds(0.24f), 5 },
        { "real seconds", () => Wait.RealSeconds(0.24f), 3 },
        { "a condition", () => Wait.Until(() => World.Current.Clock.FrameNumber >= 4), 4 },
        { "a task that is done", () => Wait.For(Task.CompletedTask), 1 },
        { "no routine", () => Wait.For((Routine?)null), 1 },
    };

    [Theory]
    [MemberData(nameof(Waits))]
    public void Waits_take_their_time(string what, Func<Wait> wait, int frames)
    {
        world.Clock.Scale = 0.5f;
        var routine = host.StartRoutine(Steps());
        int passed = 0;
        for (; routine.IsRunning && passed < 20; passed++)
            world.Frame(Frame);
        Assert.Equal((what, frames), (what, passed));

        IEnumerator<Wait> Steps()
        {
            yield return wait();
        }
    }

    [Fact]
    public void The_first_stretch_runs_inside_the_call_and_the_handle_knows_when_all_is_done()
    {
        var ended = host.StartRoutine(Say("now"));
        Assert.Equal(["now"], lines);
        Assert.False(ended.IsRunning);
    }

    [Fact]
    public void Kept_steps_begin_anew_also_while_an_earlier_run_goes_on_and_make_no_garbage()
    {
        var steps = Count();
        host.StartRoutine(steps);
        world.Frame(Frame);
        var second = host.StartRoutine(steps);
        world.Frame(Frame);
        Assert.Equal(["1", "2", "1", "3", "2"], lines);

        lines.Clear();
        second.Stop();
        world.Frame(Frame);
        host.StartRoutine(steps).Stop();
        world.Frame(Frame);
        lines.Clear();
        long before = GC.GetAllocatedBytesForCurrentThread();
        host.StartRoutine(steps);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Equal(["1"], lines);

        IEnumerable<Wait> Count()
        {
            for (int step = 0; step < Numbers.Length; step++)
            {
                lines.Add(Numbers[step]);
                yield return Wait.Frame;
            }
        }
    }

    [Fact]
    public void The_end_of_a_frame_comes_after_the_drawing()
    {
        world.Draw = () => lines.Add("draw");
        host.StartRoutine(Steps());
        world.Frame(Frame);
        Assert.Equal(["draw", "end"], lines);

        IEnumerator<Wait> Steps()
        {
            yield return Wait.EndOfFrame;
            lines.Add("end");
        }
    }

    [Fact]
    public void Stopping_ends_what_runs_inline_but_not_what_was_only_waited_for()
    {
        var other = host.StartRoutine(Tick("other"));
        var waiting = host.StartRoutine(WaitFor(Wait.For(other)));
        var owning = host.StartRoutine(WaitFor(Wait.Run(Tick("own"))));
        waiting.Stop();
        owning.Stop();
        lines.Clear();
        world.Frame(Frame);
        Assert.Equal(["other"], lines);

        var patient = host.StartRoutine(WaitFor(Wait.For(other)));
        other.Stop();
        world.Frame(Frame);
        Assert.False(patient.IsRunning);
    }

    [Fact]
    public void Who_waits_for_a_routine_goes_on_in_the_frame_in_which_it_ends()
    {
        host.StartRoutine(Outer());
        for (int i = 0; i < 3; i++)
        {
            lines.Add($"frame {i}");
            world.Frame(Frame);
        }
        Assert.Equal("frame 0, frame 1, second done, frame 2", string.Join(", ", lines));

        IEnumerator<Wait> Outer()
        {
            yield return Wait.For(host.StartRoutine(WaitFor(Wait.Frame)));
            yield return Wait.For(host.StartRoutine(WaitFor(Wait.Frame)));
            lines.Add("second done");
        }
    }

    [Fact]
    public void Inline_steps_cost_no_frame_of_their_own()
    {
        host.StartRoutine(Outer());
        Assert.Equal(["a", "b"], lines);

        IEnumerator<Wait> Outer()
        {
            yield return Wait.Run(Say("a"));
            yield return Wait.Run(Say("b"));
        }
    }

    public static TheoryData<string, Action<Component>, bool> Ends => new()
    {
        { "switched off object", c => c.Object.SetActive(false), false },
        { "destroyed object", c => c.Object.DestroyNow(), false },
        { "switched off parent", c => c.Object.Parent!.SetActive(false), false },
        { "switched off component", c => c.Enabled = false, true },
        { "all stopped", c => c.StopAllRoutines(), false },
    };

    [Theory]
    [MemberData(nameof(Ends))]
    public void Routines_live_as_long_as_their_object_is_on(string what, Action<Component> end, bool goesOn)
    {
        host.Object.SetParent(world.Create("Parent"));
        var outside = host.StartRoutine(Tick("outside"));
        end(host);
        Assert.Equal((what, goesOn), (what, outside.IsRunning));
    }

    [Theory]
    [MemberData(nameof(Ends))]
    public void A_routine_may_end_itself_in_its_first_stretch(string what, Action<Component> end, bool goesOn)
    {
        host.Object.SetParent(world.Create("Parent"));
        host.StartRoutine(Steps());
        world.Frame(Frame);
        Assert.Equal((what, goesOn), (what, lines.Contains("after")));

        IEnumerator<Wait> Steps()
        {
            end(host);
            yield return Wait.Frame;
            lines.Add("after");
        }
    }

    [Fact]
    public void A_fault_ends_only_its_own_routine()
    {
        host.StartRoutine(Faulty());
        host.StartRoutine(Tick("other"));
        world.Frame(Frame);
        world.Frame(Frame);
        Assert.Equal(["other", "other", "other"], lines);
        Assert.Equal(1, world.Faults);

        static IEnumerator<Wait> Faulty()
        {
            yield return Wait.Frame;
            throw new InvalidOperationException("on purpose");
        }
    }

    [Fact]
    public void Delayed_calls_outlive_a_deactivation_but_not_the_pool_or_the_end()
    {
        var first = host.CallLater(() => lines.Add("later"), 0.25f);
        host.CallRepeatedly(() => lines.Add("tick"), 0.1f, 0.2f);
        host.Object.SetActive(false);
        for (int i = 0; i < 5; i++)
            world.Frame(Frame);
        Assert.Equal(["tick", "later", "tick", "tick"], lines);
        Assert.False(first.IsWaiting);

        lines.Clear();
        var cancelled = host.CallLater(() => lines.Add("cancelled"), 0.1f);
        first.Cancel();
        Assert.True(cancelled.IsWaiting);
        host.Object.CancelDelayedCalls();
        host.CallLater(() => lines.Add("destroyed"), 0.1f);
        host.Object.Destroy();
        world.Frame(0);
        world.Frame(Frame);
        world.Frame(Frame);
        Assert.Empty(lines);
    }

    private IEnumerator<Wait> Say(string line)
    {
        lines.Add(line);
        yield break;
    }

    private IEnumerator<Wait> Tick(string line)
    {
        while (true)
        {
            lines.Add(line);
            yield return Wait.Frame;
        }
    }

    private static IEnumerator<Wait> WaitFor(Wait wait)
    {
        yield return wait;
    }
}
