namespace Vorax.Tests;

public class DeviceActionsTests
{
    private const float Frame = 1 / 60f;

    private readonly Devices devices = new();
    private readonly PlayerActions actions;
    private readonly DeviceActions source;

    public DeviceActionsTests()
    {
        actions = new PlayerActions(devices);
        source = new DeviceActions(devices);
    }

    [Fact]
    public void Every_press_is_seen_once_however_short()
    {
        var hook = actions[PlayerAction.HookLeft];

        // Down and up between two frames.
        devices.Report(Control.Q, true);
        devices.Report(Control.Q, false);
        Assert.Equal("pressed held | released | ", Watch(hook, 3));

        // Up and down again between two frames, while held.
        devices.Report(Control.Q, true);
        Assert.Equal("pressed held | held", Watch(hook, 2));
        devices.Report(Control.Q, false);
        devices.Report(Control.Q, true);
        Assert.Equal("released | pressed held | held", Watch(hook, 3));

        devices.ReleaseAll(InputDevice.KeyboardAndMouse);
        Assert.Equal("released | ", Watch(hook, 2));
    }

    [Fact]
    public void A_turn_is_the_same_in_small_and_large_steps_and_at_any_frame_rate()
    {
        devices.ReportMotion(new Vector2(1000, -500));
        source.Fill(actions, Frame);
        var atOnce = actions.look;
        Assert.True(atOnce.X > 10, "to the right");
        Assert.Equal(atOnce.X / 2, atOnce.Y, 3);

        var inSteps = Vector2.Zero;
        for (int i = 0; i < 4000; i++)
        {
            devices.ReportMotion(new Vector2(0.25f, -0.125f));
            if (i % 7 != 0)
                continue;
            source.Fill(actions, 0.001f);
            inSteps += actions.look;
        }
        source.Fill(actions, 0.001f);
        inSteps += actions.look;
        Assert.Equal(atOnce.X, inSteps.X, 2);
        Assert.Equal(atOnce.Y, inSteps.Y, 2);

        actions.isPointerFree = true;
        devices.ReportMotion(new Vector2(1000, 0));
        source.Fill(actions, Frame);
        Assert.Equal(Vector2.Zero, actions.look);
        actions.isPointerFree = false;
        source.Fill(actions, Frame);
        Assert.Equal(Vector2.Zero, actions.look);
    }

    [Fact]
    public void A_stick_rests_in_its_middle_and_pulls_by_degrees()
    {
        var pull = actions[PlayerAction.Pull];
        float last = -1;
        foreach (var (deflection, held) in new[] { (0f, false), (0.1f, false), (0.5f, true), (0.8f, true), (1f, true) })
        {
            devices.ReportStick(Control.PadLeftStickUp, new Vector2(0, -deflection));
            source.Fill(actions, Frame);
            Assert.Equal(held, pull.Held);
            Assert.True(held ? pull.Amount > last : pull.Amount == 0);
            last = pull.Amount;
        }
        Assert.Equal(1, last);
        Assert.Equal(InputDevice.Gamepad, actions.device);
        Assert.Equal("LB", actions.NameOf(PlayerAction.HookLeft));
    }

    [Theory]
    [InlineData(0.2f, 0.3f, 0.13f)]
    [InlineData(0.35f, 0.3f, 0)]
    [InlineData(0.35f, 0.65f, 0.5f)]
    [InlineData(1, 1, 1)]
    public void The_player_says_where_his_sticks_rest_for_all_that_they_do(float rest, float deflection, float expected)
    {
        devices.StickRest = rest;
        Click(Control.PadSouth);
        devices.ReportStick(Control.PadLeftStickUp, new Vector2(0, -deflection));
        devices.ReportStick(Control.PadRightStickUp, new Vector2(deflection, 0));
        source.Fill(actions, Frame);
        Assert.Equal(expected, actions[PlayerAction.Pull].Amount, 0.01f);
        Assert.Equal(-expected, actions.walk.Y, 0.01f);
        Assert.Equal(expected, actions[PlayerAction.MenuDown].Amount, 0.01f);
        Assert.Equal(expected > 0, actions.look.X > 0);
    }

    [Fact]
    public void A_worn_stick_does_not_turn_the_view_of_who_plays_with_a_quick_mouse()
    {
        var worn = new Vector2(0.4f, 0);
        Click(Control.PadSouth);
        devices.ReportStick(Control.PadRightStickUp, worn);
        source.Fill(actions, Frame);
        Assert.True(actions.look.X > 0);

        // Somebody knocks against the desk.
        devices.ReportMotion(new Vector2(0, 30));
        source.Fill(actions, Frame);
        Assert.True(actions.look.X > 0);

        // The mouse lies still, and its sensor creeps.
        for (int i = 0; i < 300; i++)
        {
            devices.ReportMotion(new Vector2(0, 1));
            source.Fill(actions, Frame);
        }
        Assert.Equal(InputDevice.Gamepad, actions.device);

        // Each report is a single count.
        for (int i = 0; i < 200; i++)
            devices.ReportMotion(new Vector2(0, 1));
        devices.ReportStick(Control.PadRightStickUp, worn);
        source.Fill(actions, Frame);
        Assert.Equal(InputDevice.KeyboardAndMouse, actions.device);
        Assert.Equal(0, actions.look.X);
    }

    [Fact]
    public void Slow_motion_on_the_stick_goes_on_and_off_until_the_game_ends_it()
    {
        var slow = actions[PlayerAction.SlowMotion];
        Click(Control.PadLeftStick);
        Assert.True(slow.Held);
        Click(Control.PadLeftStick);
        Assert.False(slow.Held);
        Click(Control.PadLeftStick);
        actions.SwitchOff(PlayerAction.SlowMotion);
        source.Fill(actions, Frame);
        Assert.False(slow.Held);
        Click(Control.PadLeftStick);
        Assert.True(slow.Held);

        // The gamepad's battery dies, and the player goes on with the keyboard.
        devices.ReleaseAll(InputDevice.Gamepad);
        Click(Control.LeftShift);
        Assert.False(slow.Held);
    }

    [Theory]
    [InlineData(0.3f, true)]
    [InlineData(1, false)]
    public void Whoever_holds_the_stick_ends_slow_motion_by_letting_go(float seconds, bool goesOn)
    {
        var slow = actions[PlayerAction.SlowMotion];
        devices.Report(Control.PadLeftStick, true);
        for (float held = 0; held < seconds; held += Frame)
        {
            source.Fill(actions, Frame);
            Assert.True(slow.Held);
        }
        devices.Report(Control.PadLeftStick, false);
        source.Fill(actions, Frame);
        Assert.Equal(goesOn, slow.Held);
    }

    private void Click(Control control)
    {
        devices.Report(control, true);
        source.Fill(actions, Frame);
        devices.Report(control, false);
        source.Fill(actions, Frame);
    }

    private string Watch(ButtonState state, int frames)
    {
        var seen = new List<string>();
        for (int i = 0; i < frames; i++)
        {
            source.Fill(actions, Frame);
            string[] flags = [state.Pressed ? "pressed" : "", state.Released ? "released" : "", state.Held ? "held" : ""];
            seen.Add(string.Join(' ', flags.Where(flag => flag != "")));
        }
        return string.Join(" | ", seen);
    }
}
