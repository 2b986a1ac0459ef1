using SDL;
using Vorax.Engine.Desktop;
using static SDL.SDL3;

namespace Vorax.Tests;

public class GamepadTests
{
    private const ulong TimeToChange = 250_000_000;

    [Fact]
    public unsafe void A_gamepad_plays_and_lets_go_of_everything_when_unplugged()
    {
        using var window = OffscreenWindow.Open();
        var devices = new Devices();
        using var reader = new DeviceReader(window, devices);
        var actions = new PlayerActions(devices) { source = new DeviceActions(devices) };

        var id = Plug();
        reader.Read();
        var pad = SDL_GetJoystickFromID(id);
        SDL_SetJoystickVirtualButton(pad, (int)SDL_GamepadButton.SDL_GAMEPAD_BUTTON_RIGHT_SHOULDER, true);
        SDL_SetJoystickVirtualAxis(pad, (int)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY, short.MaxValue);
        SDL_SetJoystickVirtualAxis(pad, (int)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHTX, short.MinValue);
        Read();
        Assert.True(actions[PlayerAction.HookRight].Pressed);
        Assert.Equal(1, actions[PlayerAction.Pull].Amount, 2);
        Assert.Equal(-1, actions.walk.Y, 2);
        Assert.True(actions.look.X < 0);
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
            actions.source.Fill(actions, 0.01f);
        }
    }

    [Fact]
    public unsafe void A_second_gamepad_plays_only_once_it_is_taken_up()
    {
        using var window = OffscreenWindow.Open();
        var devices = new Devices();
        using var reader = new DeviceReader(window, devices);
        var (held, spare) = (Plug(), Plug());
        Read();
        var heldPad = SDL_GetJoystickFromID(held);
        var sparePad = SDL_GetJoystickFromID(spare);
        SDL_SetJoystickVirtualAxis(heldPad, (int)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY, short.MaxValue);
        SDL_SetJoystickVirtualButton(heldPad, (int)SDL_GamepadButton.SDL_GAMEPAD_BUTTON_SOUTH, true);
        Read();

        // Somebody knocks against the table.
        SDL_SetJoystickVirtualAxis(sparePad, (int)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY, short.MaxValue / 3);
        Read();
        Assert.Equal(1, devices[Control.PadLeftStickDown].Amount);

        SDL_DelayNS(TimeToChange);
        SDL_SetJoystickVirtualButton(sparePad, (int)SDL_GamepadButton.SDL_GAMEPAD_BUTTON_EAST, true);
        Read();
        Assert.True(devices[Control.PadEast].Held);
        Assert.False(devices[Control.PadSouth].Held);
        Assert.True(devices[Control.PadLeftStickDown].Amount < 0.5f);

        // The one that he has put down switches itself off.
        SDL_DetachVirtualJoystick(held);
        Read();
        Assert.True(devices[Control.PadEast].Held);
        Assert.False(reader.Gamepads.IsLost);

        void Read()
        {
            reader.Read();
            devices.BeginFrame(0.01f);
        }
    }

    [Fact]
    public unsafe void A_gamepad_that_the_system_shows_twice_presses_everything_once()
    {
        using var window = OffscreenWindow.Open();
        var devices = new Devices();
        using var reader = new DeviceReader(window, devices);
        var (own, twin) = (Plug(), Plug());
        reader.Read();
        int presses = 0;
        for (int i = 0; i < 20; i++)
        {
            foreach (var id in (ReadOnlySpan<SDL_JoystickID>)[own, twin])
            {
                SDL_SetJoystickVirtualButton(SDL_GetJoystickFromID(id), (int)SDL_GamepadButton.SDL_GAMEPAD_BUTTON_SOUTH, i % 2 == 0);
                reader.Read();
                devices.BeginFrame(0.01f);
                presses += devices[Control.PadSouth].Pressed ? 1 : 0;
            }
        }
        Assert.Equal(10, presses);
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
