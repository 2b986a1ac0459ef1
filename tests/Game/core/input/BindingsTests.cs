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
    public void A_new_key_leaves_no_key_with_two_actions_at_once(PlayerAction action, Control old, Control by)
    {
        var bindings = new PlayerBindings();
        var before = Doubles(bindings);
        bindings.Replace(action, old, by);
        Assert.Contains(by, bindings[action]);
        Assert.Subset(before, Doubles(bindings));
    }

    [Fact]
    public void Whoever_exchanges_his_sticks_has_all_ways_of_a_menu_on_one()
    {
        var bindings = new PlayerBindings();
        for (int way = 0; way < 4; way++)
            bindings.Replace(PlayerAction.LookUp + way, Control.PadRightStickUp + way, Control.PadLeftStickUp + way);
        for (int way = 0; way < 4; way++)
            Assert.Contains(Control.PadRightStickUp + way, bindings[PlayerAction.MenuUp + way]);
    }

    [Theory]
    [InlineData(PlayerAction.Pull, PlayerAction.WalkBack)]
    [InlineData(PlayerAction.WalkBack, PlayerAction.Pull)]
    public void Pulling_and_walking_back_part_and_come_together_again(PlayerAction parting, PlayerAction staying)
    {
        var bindings = new PlayerBindings();
        bindings.Replace(parting, Control.PadLeftStickDown, Control.PadSouth);
        Assert.Equal(Control.PadSouth, bindings.First(parting, InputDevice.Gamepad));
        Assert.Equal(Control.PadLeftStickDown, bindings.First(staying, InputDevice.Gamepad));
        // The booster was there, and is now where nothing else is.
        Assert.Equal(Control.PadEast, bindings.First(PlayerAction.Boost, InputDevice.Gamepad));

        bindings.Replace(parting, Control.PadSouth, Control.PadLeftStickDown);
        Assert.Equal(Control.PadLeftStickDown, bindings.First(parting, InputDevice.Gamepad));
        Assert.Equal(Control.PadLeftStickDown, bindings.First(staying, InputDevice.Gamepad));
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
