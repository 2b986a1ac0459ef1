using Vorax.Engine.Desktop;

namespace Vorax.Tests;

public class HostTests
{
    [Fact]
    public void A_frame_that_fails_does_not_end_the_game_but_endless_failure_does()
    {
        using var host = new HeadlessHost(new World(), 60);
        int frames = 0;
        host.World.Draw = () =>
        {
            if (++frames != 3)
                throw new InvalidOperationException("The picture broke.");
        };
        host.Run(1);
        Assert.Equal(60, frames);
        Assert.Equal(59, host.World.Faults);
        host.Run();
        Assert.Equal(103, frames);
    }

    [Fact]
    public void Frames_cover_even_time_though_the_clock_trembles_and_none_gets_lost()
    {
        var pacer = new FramePacer();
        const double refresh = 1 / 60.0;
        var chance = new Rng(5);
        double now = 0, told = 0;
        for (int i = 1; i <= 2000; i++)
        {
            // The display is a little slower than it says, our clock reads it unsteadily, and one picture comes too late.
            double next = refresh * (1.001 * i + (i >= 1000 ? 2 : 0)) + chance.Range(-0.002f, 0.002f);
            float covered = pacer.Tell(next - now, refresh);
            now = next;
            told += covered;
            if (i != 1000)
                Assert.Equal(refresh, covered, 0.0003);
        }
        Assert.Equal(now, told, 0.003);
    }

    [Fact]
    public void A_pulse_lasts_until_a_motor_can_be_felt()
    {
        var rumble = new Rumble();
        Assert.True(rumble.Follow(1, 0, 0.01f));
        Assert.False(rumble.Follow(0, 0, 0.01f));
        Assert.Equal(1, rumble.Left);
        rumble.Follow(0, 0, 0.02f);
        Assert.True(rumble.Follow(0, 0, 0.02f));
        Assert.Equal(0, rumble.Left);
    }
}
