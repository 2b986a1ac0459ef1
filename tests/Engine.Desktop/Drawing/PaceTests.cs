using Vorax.Engine.Desktop;

namespace Vorax.Tests;

public class PaceTests
{
    private const int Minute = 3600;

    // Milliseconds of a picture at full size without samples, and the size at which such a machine ends.
    [Theory]
    [InlineData(1, 1, true)]
    [InlineData(6, 1, true)]
    [InlineData(12, 1, false)]
    [InlineData(20, 0.72f, false)]
    [InlineData(300, 0.25f, false)]
    public void Machines_find_the_size_that_they_can_draw_in_time_and_stay_with_it(double work, float size, bool isSmooth)
    {
        var pace = new Pace();
        Draw(pace, work, pictures: 60);
        Assert.Equal(size, pace.Detail.Size);
        Assert.Equal(isSmooth, pace.Detail.IsSmooth);
        Assert.Equal(0, Draw(pace, work, Minute));
    }

    [Fact]
    public void A_card_that_keeps_up_with_the_display_may_take_its_time()
    {
        var pace = new Pace();
        Assert.Equal(0, Draw(pace, 8, Minute, rest: 1));
    }

    [Fact]
    public void A_small_window_keeps_enough_pixels_on_the_slowest_machine()
    {
        var pace = new Pace { Smallest = 0.5f };
        Draw(pace, 300, Minute);
        Assert.Equal(0.5f, pace.Detail.Size);
    }

    [Fact]
    public void No_machine_sees_its_picture_change_to_and_fro()
    {
        for (double work = 1; work < 200; work *= 1.03)
        {
            var pace = new Pace();
            Draw(pace, work, Minute);
            int changes = Draw(pace, work, Minute);
            Assert.True(changes == 0, $"{changes} changes where a picture takes {work:0.0} ms");
        }
    }

    [Fact]
    public void The_finest_picture_comes_back_when_the_work_is_over_and_a_hitch_takes_nothing_away()
    {
        var pace = new Pace();
        Draw(pace, 100, 60);
        Draw(pace, 2, Minute);
        Assert.Equal(Detail.Finest, pace.Detail);
        pace.Learn(2000, 2000);
        Assert.Equal(0, Draw(pace, 2, 60));
    }

    /// <summary>How often the detail changed. Pictures differ from one another by a quarter.</summary>
    /// <param name="rest">Milliseconds of a frame besides its pixels.</param>
    private static int Draw(Pace pace, double work, int pictures, double rest = 20)
    {
        int changes = 0;
        for (int i = 0; i < pictures; i++)
        {
            var before = pace.Detail;
            double pixels = work * before.Work * (1 + 0.25 * Math.Sin(i * 1.7));
            pace.Learn(pixels, pixels + rest);
            if (pace.Detail != before)
                changes++;
        }
        return changes;
    }
}
