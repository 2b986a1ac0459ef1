namespace Vorax.Tests;

public sealed class PlayerLevelPanelTests
{
    [Fact]
    public void The_bar_runs_through_every_level_on_the_way()
    {
        using var world = new World();
        var root = new GameObject("Level");
        var bar = new Bar();
        var panel = root.Add<PlayerLevelUI>();
        panel.levelBarFill = bar;
        root.Enter();
        world.Frame(0.02f);
        var half = new PlayerLevel(new PlayerLevel(0, 3).currentLevelXPRequirement / 2, 3);
        var quarter = new PlayerLevel(new PlayerLevel(0, 5).currentLevelXPRequirement / 4, 5);
        panel.AnimateToLevel(half, quarter);
        for (int i = 0; i < 60; i++)
        {
            world.Frame(0.02f);
            // A second wish must not begin anew.
            if (bar.fill != 0.25f)
                panel.AnimateToLevel(half, quarter);
        }
        Assert.Equal(2, bar.Wraps);
        Assert.Equal(0.25f, bar.fill, 0.001f);
    }

    private sealed class Bar : IFillElement
    {
        public int Wraps { get; private set; }

        public float fill
        {
            get;
            set
            {
                if (value < field - 0.5f)
                    Wraps++;
                field = value;
            }
        }
    }
}
