using Vorax.Content.Arenas;

namespace Vorax.Tests;

public class HookPointTests
{
    [Fact]
    public void Far_away_only_a_point_that_somebody_aims_at_has_an_outline()
    {
        using var shot = new Shot();
        var point = HookPointTemplate.Template.Create(new Vector3(0, 0, 300)).Get<HookPoint>()!;
        int plain = Calls();
        point.SetHighlightState(HookPointHighlightState.Targeted);
        Assert.Equal(plain + 1, Calls());
        Assert.Equal(plain, Calls());

        point.Position = new Vector3(0, 0, 50);
        Assert.Equal(plain + 1, Calls(HookPoint.FramesBetweenLooks + 1));

        // What is asked for late in a frame shows in the next.
        int Calls(int frames = 2)
        {
            for (int i = 0; i < frames; i++)
                shot.Take();
            return shot.World.Drawing.Cost.Calls;
        }
    }
}
