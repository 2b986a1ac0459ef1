/*
 * Checks `Animator` and `ClipPlayer`: transitions, blends, keyed calls, parameters and what
 * callbacks may do to their own object. Many tests build on `MakePanel`, a small state machine
 * that scales a panel. Callbacks write into the shared list `calls`, whose order is then compared.
 * Time moves either through `world.Frame` or directly through `Advance`, where a step of 0 lets
 * transitions happen without moving the clips.
 */
namespace Vorax.Tests;

public class AnimatorTests : IDisposable
{
    private const float Frame = 0.05f;

    private readonly World world = new();
    private readonly List<string> calls = [];

    /// <summary>
    /// Runs after each test, so a fault that the world has counted fails the test even if its own
    /// assertions passed.
    /// </summary>
    public void Dispose()
    {
        Assert.Equal(0, world.Faults);
        world.Dispose();
    }

    /// <summary>A panel that grows when it is shown and shrinks when it is hidden.</summary>
    private (Animator Animator, GameObject Panel) MakePanel(float blend = 0)
    {
        var root = world.Create("Menu");
        var panel = new GameObject("Panel", root);
        var animator = root.Add<Animator>();
        var size = Animated.Scale(panel);
        // The first state added is the one the animator starts in. Its clip has no length and only
        // sets the scale to zero.
        var hidden = animator.Base.State("Hidden", new Clip(0).Move(size, _ => Vector3.Zero));
        var show = animator.Base.State("Show", Grow(Curve.Linear(0, 0, 0.2f, 1)).CallAtEnd(() => calls.Add("shown")));
        var hide = animator.Base.State("Hide", Grow(Curve.Linear(0, 1, 0.2f, 0)).CallAtEnd(() => calls.Add("hidden")));
        // The flag leads from Hidden to Show, and its loss from Show to Hide. Hide goes on to
        // Hidden without a condition, once its clip is over.
        hidden.To(show, blend).When("isActive");
        show.To(hide).WhenNot("isActive");
        hide.To(hidden);
        // Applies the starting state at once, so tests find the panel at scale zero before any
        // frame has run.
        animator.Rebind();
        return (animator, panel);

        Clip Grow(Curve curve) => new Clip(0.2f).Move(size, t => new Vector3(curve.Evaluate(t)));
    }

    [Fact]
    public void A_flag_shows_and_hides()
    {
        var (animator, panel) = MakePanel();
        Assert.Equal(Vector3.Zero, panel.LocalScale);

        animator.SetBool("isActive", true);
        Assert.True(animator.GetBool("isActive"));
        // A step of 0 takes the transition but leaves the new state at its very beginning.
        animator.Advance(0);
        Assert.Equal(("Show", 0f), (animator.StateName, animator.NormalizedTime));
        world.Frame(0.1f);
        Assert.Equal(0.5f, panel.LocalScale.X, 3);
        Assert.Empty(calls);
        world.Frame(0.1f);
        Assert.Equal(("Show", 1f), (animator.StateName, animator.NormalizedTime));

        animator.SetBool("isActive", false);
        // One long step must pass through all of Hide, make its end call and arrive in Hidden,
        // though Hide lasts only 0.2 seconds.
        animator.Advance(1);
        Assert.Equal(("Hidden", Vector3.Zero), (animator.StateName, panel.LocalScale));
        Assert.Equal(["shown", "hidden"], calls);
    }

    [Fact]
    public void A_new_state_shows_itself_whatever_others_wrote_meanwhile()
    {
        var (animator, panel) = MakePanel();
        animator.Advance(1);
        // The finished clip of Hidden does not write again, so the foreign 7 stays. Entering Show
        // writes its first value even though no time passes.
        panel.LocalScale = new Vector3(7);
        animator.Advance(1);
        Assert.Equal(7, panel.LocalScale.X);
        animator.SetBool("isActive", true);
        animator.Advance(0);
        Assert.Equal(Vector3.Zero, panel.LocalScale);
    }

    [Fact]
    public void A_blend_begins_where_the_last_state_stood()
    {
        // The blend outlasts the clip. After 0.2 seconds the clip stands at 1 but has half the
        // weight, which gives 0.5; after 0.4 it counts in full.
        var (animator, panel) = MakePanel(blend: 0.4f);
        animator.SetBool("isActive", true);
        animator.Advance(0.2f);
        Assert.Equal(0.5f, panel.LocalScale.X, 3);
        animator.Advance(0.2f);
        Assert.Equal(1, panel.LocalScale.X, 3);
    }

    [Theory]
    [InlineData(false, "Hidden", false)]
    [InlineData(true, "Show", true)]
    public void Switched_off_it_starts_anew_unless_it_keeps_its_state(bool keeps, string state, bool flag)
    {
        var (animator, _) = MakePanel();
        animator.KeepStateWhileDisabled = keeps;
        animator.SetBool("isActive", true);
        world.Frame(Frame);
        // Switching off and on resets both the state and the flag, unless `KeepStateWhileDisabled`
        // is set.
        animator.Object.SetActive(false);
        animator.Object.SetActive(true);
        Assert.Equal((state, flag), (animator.StateName, animator.GetBool("isActive")));
    }

    [Theory]
    [InlineData(0.01f)]
    [InlineData(0.3f)]
    [InlineData(1.7f)]
    public void Every_keyed_call_is_made_once_in_order_however_long_the_steps(float step)
    {
        var animator = world.Create("Thing").Add<Animator>();
        // The calls are added in the wrong order on purpose; the clip must sort them by time.
        var loop = new Clip(0.4f, loops: true).Call(0.3f, () => calls.Add("b")).Call(0, () => calls.Add("a"));
        var once = new Clip(0.5f).Call(0.5f, () => calls.Add("d")).Call(0.1f, () => calls.Add("c"));
        // Three rounds of 0.4 seconds end at 1.2, giving a and b three times and one last a. Once
        // adds c at 1.3 and d at 1.7. A step of 1.7 seconds must yield the same order as 170 small
        // ones.
        animator.Base.State("Loop", loop).To(animator.Base.State("Once", once)).After(3);
        for (float time = 0; time < 4; time += step)
            animator.Advance(step);
        // The fourth round begins in the moment in which the state ends.
        Assert.Equal("abababacd", string.Concat(calls));
    }

    [Fact]
    public void A_call_may_pool_the_object_and_use_it_again()
    {
        var thing = world.Create("Effect");
        var animator = thing.Add<Animator>();
        int uses = 0;
        // The step of 0.1 covers both calls, but the first one restarts the object. The rest of
        // that step belongs to the former use and must be dropped, so the second call stays out
        // and the time is 0.
        var clip = new Clip(0.1f).Call(0.05f, Reuse).Call(0.06f, () => calls.Add("never in the first use"));
        animator.Base.State("Burst", clip);
        animator.Advance(0.1f);
        Assert.Equal(1, uses);
        Assert.Empty(calls);
        Assert.Equal(0, animator.NormalizedTime);
        animator.Advance(0.1f);
        Assert.Equal(2, uses);
        Assert.Single(calls);

        void Reuse()
        {
            // Only the first call pools the object. Otherwise every round would restart at 0.05
            // and never reach the call at 0.06.
            if (++uses > 1)
                return;
            thing.SetActive(false);
            thing.SetActive(true);
        }
    }

    [Fact]
    public void A_call_may_destroy_the_object_and_its_neighbours()
    {
        var neighbour = world.Create("Neighbour");
        var thing = world.Create("Thing");
        // Both calls are due at the same moment, so the second shows whether the animator stops
        // once its object is destroyed.
        thing.Add<Animator>().Base.State("Only", new Clip(1).Call(0, End).Call(0, () => calls.Add("never")));
        // The neighbour is destroyed in the same frame in which its own call would be due, so it
        // must be passed over.
        neighbour.Add<Animator>().Base.State("Only", new Clip(1).Call(0, () => calls.Add("never")));
        world.Frame(Frame);
        world.Frame(Frame);
        Assert.Equal(["end"], calls);

        void End()
        {
            calls.Add("end");
            neighbour.DestroyNow();
            thing.Destroy();
        }
    }

    [Fact]
    public void Triggers_wait_for_a_transition_and_can_be_taken_back()
    {
        var animator = world.Create("Button").Add<Animator>();
        var idle = animator.Base.State("Idle");
        var pressed = animator.Base.State("Pressed", new Clip(0.2f).Call(0, () => calls.Add("press")));
        // This transition also leads from Pressed to itself, so a second press restarts the clip.
        animator.Base.FromAny(pressed).On("Pressed");
        pressed.To(idle);

        // Set and taken back before any step, the trigger must leave no trace.
        animator.SetTrigger("Pressed");
        animator.ResetTrigger("Pressed");
        animator.Advance(0);
        Assert.Equal("Idle", animator.StateName);

        animator.SetTrigger("Pressed");
        animator.Advance(0.1f);
        animator.SetTrigger("Pressed");
        // The first press had reached the middle of its clip. The new trigger puts it back to 0
        // and makes the call at time 0 again, hence two calls in the end.
        animator.Advance(0);
        Assert.Equal(("Pressed", 0f), (animator.StateName, animator.NormalizedTime));
        animator.Advance(0.3f);
        Assert.Equal("Idle", animator.StateName);
        Assert.Equal(2, calls.Count);
    }

    [Fact]
    public void Numbers_choose_states_and_steer_clips()
    {
        var animator = world.Create("Gun").Add<Animator>();
        // The clip never yields -1, so any later value proves that something was written.
        float glow = -1;
        var charge = animator.Base.State("Charge", new Clip(2).Move(Animated.Float(0, v => glow = v), t => t * 10));
        // The parameter takes the place of time, as a share of the clip's length: 0.5 of 2 seconds
        // is 1, which the clip turns into 10. The length of the step has no influence.
        charge.TimeFrom("Charge Amount");
        var full = animator.Base.State("Full");
        // Both conditions must hold. An amount of 1 alone leaves the state at Charge until the
        // integer is 3 as well.
        charge.To(full).WhenAbove("Charge Amount", 0.9f).When("State", 3);

        animator.SetFloat("Charge Amount", 0.5f);
        animator.Advance(0.01f);
        Assert.Equal(10, glow);
        animator.SetFloat("Charge Amount", 1);
        animator.Advance(0.01f);
        Assert.Equal("Charge", animator.StateName);
        animator.SetInteger("State", 3);
        animator.Advance(0);
        Assert.Equal("Full", animator.StateName);
        // Full has no clip, so the value returns to the 0 with which it was declared.
        Assert.Equal(0, glow);
        Assert.True(animator.HasParameter("State"));
        // Setting an unknown parameter neither throws nor creates it, and reading it gives false.
        animator.SetBool("Unknown", true);
        Assert.False(animator.HasParameter("Unknown") || animator.GetBool("Unknown"));
    }

    [Fact]
    public void States_that_lead_in_a_circle_do_not_hang()
    {
        var animator = world.Create("Circle").Add<Animator>();
        var a = animator.Base.State("A");
        var b = animator.Base.State("B");
        // Neither transition has a condition and neither state has a length, so a step could
        // follow the circle for ever. Coming back from `Advance` is the whole test.
        a.To(b);
        b.To(a);
        animator.Advance(1);
    }

    [Fact]
    public void Clips_play_by_name_and_rewind()
    {
        var player = world.Create("Arm").Add<ClipPlayer>();
        float angle = -1;
        player.Add("Sweep", new Clip(1).Move(Animated.Float(0, v => angle = v), Curve.Linear(0, 0, 1, 90)).CallAtEnd(() => calls.Add("end")));
        // An unknown name starts nothing and does not throw.
        player.Play("Nothing");
        Assert.False(player.IsPlaying);
        player.Play("Sweep");
        player.Advance(0.5f);
        Assert.Equal(45, angle, 3);
        // Writes the clip's first value at once and leaves it playing, so the next step runs
        // without another `Play`.
        player.Rewind();
        Assert.Equal(0, angle);
        player.Advance(5);
        // A second step past the end must not make the end call again.
        player.Advance(5);
        Assert.Equal(90, angle);
        Assert.False(player.IsPlaying);
        Assert.Equal(["end"], calls);
    }

    [Fact]
    public void Animating_makes_no_garbage()
    {
        var (animator, _) = MakePanel(blend: 0.1f);
        // A warm-up round, so that whatever is allocated at first use falls outside the
        // measurement.
        Flip(20);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Flip(200);
        long made = GC.GetAllocatedBytesForCurrentThread() - before;
        // Each flip adds one call, which takes the list from 20 to 220 entries. Its array grows
        // from 32 to 64, 128 and 256 places, about 3,650 bytes with 8 bytes each, so little is
        // left for anything else.
        Assert.InRange(made, 0, 4096);

        // The list of calls that this test keeps grows a little; the animator must add nothing to it.
        void Flip(int times)
        {
            for (int i = 0; i < times; i++)
            {
                animator.SetBool("isActive", i % 2 == 0);
                for (int j = 0; j < 10; j++)
                    world.Frame(Frame);
            }
        }
    }
}
