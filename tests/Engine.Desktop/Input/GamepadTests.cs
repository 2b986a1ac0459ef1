using SDL;
using Vorax.Engine.Desktop;
using static SDL.SDL3;

namespace Vorax.Tests;

public class GamepadTests
{
    [Fact]
    public unsafe void A_gamepad_plays_and_lets_go_of_everything_when_unplugged()
    {
        using var window = OffscreenWindow.Open();
        var devices = new Devices();
        using var reader = new DeviceReader(window, devices);
        var actions = new PlayerActions(devices) { Source = new DeviceActions(devices) };

        var id = Plug();
        reader.Read();
        var pad = SDL_GetJoystickFromID(id);
        SDL_SetJoystickVirtualButton(pad, (int)SDL_GamepadButton.SDL_GAMEPAD_BUTTON_RIGHT_SHOULDER, true);
        SDL_SetJoystickVirtualAxis(pad, (int)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY, short.MaxValue);
        SDL_SetJoystickVirtualAxis(pad, (int)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHTX, short.MinValue);
        Read();
        Assert.True(actions[PlayerAction.HookRight].Pressed);
        Assert.Equal(1, actions[PlayerAction.Pull].Amount, 2);
        Assert.Equal(-1, actions.Walk.Y, 2);
        Assert.True(actions.Look.X < 0);
        Assert.Equal("RB", actions.NameOf(PlayerAction.HookRight));

        SDL_DetachVirtualJoystick(id);
        Read();
        Assert.True(actions[PlayerAction.HookRight].Released);
        Assert.False(actions[PlayerAction.Pull].Held);
        Assert.True(reader.Gamepads.IsLost);
        devices.Report(Control.Q, true);
        Assert.False(reader.Gamepads.IsLost);

        void Read()
        {
            reader.Read();
            actions.Source.Fill(actions, 0.01f);
        }
    }

    private static unsafe SDL_JoystickID Plug()
    {
        var plug = new SDL_VirtualJoystickDesc
        {
            version = (uint)sizeof(SDL_VirtualJoystickDesc),
            type = (ushort)SDL_JoystickType.SDL_JOYSTICK_TYPE_GAMEPAD,
            naxes = (ushort)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_COUNT,
            nbuttons = (ushort)SDL_GamepadButton.SDL_GAMEPAD_BUTTON_COUNT,
        };
        return SDL_AttachVirtualJoystick(&plug);
    }
}
