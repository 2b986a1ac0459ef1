using Vorax.Campaign.HUD;

namespace Vorax.Tests.Game;

public class PlayerLevelUITests
{
    private sealed class Bar : IFillElement
    {
        public float Fill { get; set; }
    }

    [Fact]
    public void The_bar_wraps_at_each_level_and_ends_where_the_player_is()
    {
        using var world = new World();
        var bar = new Bar();
        var level = world.Create("Level").Add<PlayerLevelUI>();
        level.levelBarFill = bar;
        var start = new PlayerLevel(PlayerLevel.GetLevelXPRequirement(3) / 2, 3);
        var end = new PlayerLevel(PlayerLevel.GetLevelXPRequirement(5) / 4, 5);
        level.AnimateToLevel(start, end);
        int wraps = 0;
        for (float before = 0.5f; bar.Fill != 0.25f; before = bar.Fill)
        {
            world.Frame(1 / 60f);
            // A second wish must not begin anew.
            level.AnimateToLevel(start, end);
            wraps += bar.Fill < before ? 1 : 0;
            if (wraps > 2)
                break;
        }
        Assert.Equal(2, wraps);
    }
}
