namespace Vorax.Tests;

public class BindingsTests
{
    [Fact]
    public void No_action_is_without_a_control()
    {
        var bindings = new PlayerBindings();
        Assert.DoesNotContain(Enum.GetValues<PlayerAction>(), action => bindings[action].Count == 0);
    }

    [Fact]
    public void A_key_that_is_taken_changes_places()
    {
        var bindings = new PlayerBindings();
        bindings.Replace(PlayerAction.HookLeft, Control.Q, Control.E);
        Assert.Equal([Control.E, Control.PadLeftShoulder], bindings[PlayerAction.HookLeft]);
        Assert.Equal([Control.Q, Control.PadRightShoulder], bindings[PlayerAction.HookRight]);

        // Menus and play never count together, so they may share.
        bindings.Replace(PlayerAction.MenuConfirm, Control.Enter, Control.E);
        Assert.Equal(Control.E, bindings.First(PlayerAction.HookLeft, InputDevice.KeyboardAndMouse));
    }

    [Theory]
    [InlineData(PlayerAction.SlowMotion, Control.LeftShift, Control.Q)]
    [InlineData(PlayerAction.Pause, Control.Escape, Control.Space)]
    [InlineData(PlayerAction.MenuBack, Control.PadEast, Control.PadStart)]
    [InlineData(PlayerAction.Boost, Control.PadSouth, Control.PadRightStick)]
    [InlineData(PlayerAction.Pull, Control.PadLeftStickDown, Control.PadStart)]
    public void A_new_key_leaves_no_key_with_two_actions_at_once(PlayerAction action, Control old, Control by)
    {
        var bindings = new PlayerBindings();
        var before = Doubles(bindings);
        bindings.Replace(action, old, by);
        Assert.Contains(by, bindings[action]);
        Assert.Subset(before, Doubles(bindings));
        // Systems keep that one for themselves.
        Assert.DoesNotContain(Enum.GetValues<PlayerAction>(), other => bindings[other].Contains(Control.PadGuide));
    }

    [Theory]
    [InlineData(PlayerAction.LookUp)]
    [InlineData(PlayerAction.WalkForward)]
    public void Whoever_exchanges_his_sticks_has_all_ways_on_the_other(PlayerAction first)
    {
        var bindings = new PlayerBindings();
        ExchangeSticks(bindings, first);
        for (int way = 0; way < 4; way++)
        {
            Assert.Contains(Control.PadRightStickUp + way, bindings[PlayerAction.MenuUp + way]);
            Assert.Contains(Control.PadRightStickUp + way, bindings[PlayerAction.WalkForward + way]);
            Assert.Contains(Control.PadLeftStickUp + way, bindings[PlayerAction.LookUp + way]);
        }
    }

    [Theory]
    [InlineData(PlayerAction.Pull, PlayerAction.WalkBack, false)]
    [InlineData(PlayerAction.WalkBack, PlayerAction.Pull, false)]
    [InlineData(PlayerAction.Pull, PlayerAction.WalkBack, true)]
    [InlineData(PlayerAction.WalkBack, PlayerAction.Pull, true)]
    public void Pulling_and_walking_back_part_and_come_together_again(PlayerAction parting, PlayerAction staying, bool sticksAreExchanged)
    {
        var bindings = new PlayerBindings();
        if (sticksAreExchanged)
            ExchangeSticks(bindings, PlayerAction.WalkForward);
        var back = sticksAreExchanged ? Control.PadRightStickDown : Control.PadLeftStickDown;
        bindings.Replace(parting, back, Control.PadSouth);
        Assert.Equal(Control.PadSouth, bindings.First(parting, InputDevice.Gamepad));
        Assert.Equal(back, bindings.First(staying, InputDevice.Gamepad));
        // The booster was there, and is now where nothing else is.
        Assert.Equal(Control.PadEast, bindings.First(PlayerAction.Boost, InputDevice.Gamepad));

        bindings.Replace(parting, Control.PadSouth, back);
        Assert.Equal(back, bindings.First(parting, InputDevice.Gamepad));
        Assert.Equal(back, bindings.First(staying, InputDevice.Gamepad));
    }

    [Theory]
    [InlineData(PlayerAction.Pull, Control.PadSouth, PlayerAction.WalkBack, Control.PadSouth)]
    [InlineData(PlayerAction.WalkBack, Control.PadLeftStick, PlayerAction.SlowMotion, Control.PadLeftStickDown)]
    public void Pulling_and_walking_back_share_a_way_of_a_stick_but_no_button(PlayerAction first, Control itsNew, PlayerAction second, Control itsNewOne)
    {
        var bindings = new PlayerBindings();
        bindings.Replace(first, bindings.First(first, InputDevice.Gamepad), itsNew);
        bindings.Replace(second, bindings.First(second, InputDevice.Gamepad), itsNewOne);
        Assert.Equal(itsNewOne, bindings.First(second, InputDevice.Gamepad));
        Assert.Empty(bindings[PlayerAction.Pull].Intersect(bindings[PlayerAction.WalkBack]));
    }

    /// <summary>Gives the four ways of looking, or of walking, to the other stick one by one.</summary>
    private static void ExchangeSticks(PlayerBindings bindings, PlayerAction first)
    {
        var (from, to) = first == PlayerAction.LookUp
            ? (Control.PadRightStickUp, Control.PadLeftStickUp)
            : (Control.PadLeftStickUp, Control.PadRightStickUp);
        for (int way = 0; way < 4; way++)
            bindings.Replace(first + way, from + way, to + way);
    }

    private static HashSet<(PlayerAction, PlayerAction)> Doubles(PlayerBindings bindings)
    {
        var all = Enum.GetValues<PlayerAction>();
        return [.. all.SelectMany(one => all.Where(other => one < other && (one.Sets() & other.Sets()) != 0 && bindings[one].Intersect(bindings[other]).Any()).Select(other => (one, other)))];
    }

    [Fact]
    public void Settings_come_back_and_unknown_names_do_no_harm()
    {
        var storage = new MemoryStorage();
        var saved = new ControlSettings { mouseSpeed = 1.7f, invertLook = true };
        saved.bindings.Replace(PlayerAction.Zip, Control.MouseRight, Control.MouseBack);
        saved.Save(storage);
        storage.Write("Controls.json", storage.Read("Controls.json")!
            .Replace("checksum", "version")
            .Replace("\"PadRightStick\"", "\"PadThirdStick\"")
            .Replace("\"LockRope\"", "\"Somersault\"")
            .Replace("\"Drop\"", "\"99\""));

        var loaded = new ControlSettings();
        loaded.Load(storage);
        Assert.Equal(1.7f, loaded.mouseSpeed);
        Assert.True(loaded.invertLook);
        Assert.Equal([Control.MouseBack], loaded.bindings[PlayerAction.Zip]);
        Assert.Equal([Control.C, Control.PadUp], loaded.bindings[PlayerAction.LockRope]);
        Assert.Equal([Control.G, Control.PadDown], loaded.bindings[PlayerAction.Drop]);

        // A newer version may know them.
        loaded.Save(storage);
        Assert.All(["PadThirdStick", "Somersault"], name => Assert.Contains($"\"{name}\"", storage.Read("Controls.json")));
    }

    /// <summary>Somebody hooked with R before there were bombs.</summary>
    [Fact]
    public void A_new_action_takes_no_key_that_the_player_uses()
    {
        var storage = new MemoryStorage();
        var saved = new ControlSettings();
        saved.bindings.Set(PlayerAction.Bomb, []);
        saved.bindings.Set(PlayerAction.HookLeft, [Control.R, Control.PadLeftShoulder]);
        saved.Save(storage);
        var loaded = new ControlSettings();
        loaded.Load(storage);
        Assert.Equal([Control.R, Control.PadLeftShoulder], loaded.bindings[PlayerAction.HookLeft]);
        Assert.Equal([Control.Q, Control.PadNorth], loaded.bindings[PlayerAction.Bomb]);
    }
}
