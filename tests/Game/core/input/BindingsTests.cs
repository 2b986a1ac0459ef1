using Vorax.Engine;
using Xunit;

namespace Vorax.Tests.Input;

public class BindingsTests
{
    [Fact]
    public void No_action_is_without_a_control_but_the_bomb_that_no_level_has()
    {
        var bindings = new PlayerBindings();
        Assert.Equal([PlayerAction.Bomb], Enum.GetValues<PlayerAction>().Where(action => bindings[action].Count == 0));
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

    [Fact]
    public void Settings_come_back_and_unknown_names_do_no_harm()
    {
        var storage = new MemoryStorage();
        var saved = new ControlSettings { MouseSpeed = 1.7f, InvertLook = true };
        saved.Bindings.Replace(PlayerAction.Zip, Control.MouseRight, Control.MouseBack);
        saved.Save(storage);
        storage.Write("Controls.json", storage.Read("Controls.json")!
            .Replace("\"PadRightStick\"", "\"PadThirdStick\"")
            .Replace("\"LockRope\"", "\"Somersault\"")
            .Replace("\"Drop\"", "\"99\""));

        var loaded = new ControlSettings();
        loaded.Load(storage);
        Assert.Equal(1.7f, loaded.MouseSpeed);
        Assert.True(loaded.InvertLook);
        Assert.Equal([Control.MouseBack], loaded.Bindings[PlayerAction.Zip]);
        Assert.Equal([Control.C, Control.PadUp], loaded.Bindings[PlayerAction.LockRope]);
        Assert.Equal([Control.G, Control.PadDown], loaded.Bindings[PlayerAction.Drop]);
    }
}
