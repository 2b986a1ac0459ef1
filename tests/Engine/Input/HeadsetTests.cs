/*
 * Checks the path from scripted input through actions to the headset, and the timing of hand
 * vibration. A nested driver copies an action to the grip, so the first test needs no device. Both
 * tests advance the world frame by frame.
 */
namespace Vorax.Tests;

public class HeadsetTests
{
    [Fact]
    public void A_script_plays_through_actions_and_headset()
    {
        using var world = new World();
        var script = new ScriptedActions();
        world.Actions.source = script;
        world.Headset.Driver = new GripFromHook(world);
        // A tap holds the action for one frame, so the grip is pressed in the first frame and
        // released in the second.
        script.Tap(PlayerAction.HookRight);
        world.Frame(0.01f);
        Assert.True(world.Headset.Right.Grip.Pressed);
        world.Frame(0.01f);
        Assert.True(world.Headset.Right.Grip.Released);
    }

    [Fact]
    public void A_pulse_ends_in_real_time_and_a_lasting_vibration_does_not()
    {
        using var world = new World();
        // Stops the game's time, so that only real time can end a vibration.
        world.Clock.Scale = 0;
        var hand = world.Headset.Left;
        hand.Vibrate(1, 0.5f);
        for (int i = 0; i < 100; i++)
            world.Frame(0.1f);
        Assert.Equal(0.5f, hand.VibrationAmplitude);

        // The pulse of 0.25 seconds replaces the lasting vibration. It is still felt after 0.1 and
        // 0.2 seconds and is over at 0.3, falling to 0 and not back to 0.5.
        hand.Pulse(0.25f, 1, 1);
        var felt = new List<float>();
        for (int i = 0; i < 4; i++)
        {
            world.Frame(0.1f);
            felt.Add(hand.VibrationAmplitude);
        }
        Assert.Equal([1, 1, 0, 0], felt);
    }

    private sealed class GripFromHook(World world) : IHeadsetDriver
    {
        /// <summary>
        /// Passes on whether the action is held; the button works out its presses and releases from
        /// that.
        /// </summary>
        public void Drive(Headset headset) => headset.Right.Grip.Follow(world.Actions[PlayerAction.HookRight].Held);
    }
}
