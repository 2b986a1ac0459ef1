using Vorax.Content.Hud;

namespace Vorax.Tests;

public class LabelRoomTests
{
    private static readonly Rect Bar = new(100, 50, 200, 30);

    [Theory]
    [InlineData(10, true)]
    [InlineData(90, false)]
    public void What_stands_still_is_written_over_by_nothing_however_near(float y, bool hasRoom)
    {
        using var world = new World();
        var room = new LabelRoom();
        bool isGranted = false;
        for (int frame = 0; frame < 3; frame++)
        {
            world.Frame(0.01f);
            isGranted = room.Ask(world, this, new Rect(150, y - 20, 50, 30), distance: 1);
            room.Keep(world, Bar);
        }
        Assert.Equal(hasRoom, isGranted);
    }

    [Fact]
    public void An_arrow_lies_below_all_that_it_would_hide()
    {
        using var world = new World();
        var room = new LabelRoom();
        for (int frame = 0; frame < 2; frame++)
        {
            world.Frame(0.01f);
            room.Keep(world, Bar with { Y = Bar.Bottom + 5 });
            room.Keep(world, Bar);
        }
        world.Frame(0.01f);
        Assert.Equal(Bar.Bottom + 5 + Bar.Height - 70, room.DownTo(world, new Rect(150, 70, 20, 20)));
        Assert.Equal(0, room.DownTo(world, new Rect(400, 70, 20, 20)));
    }
}
