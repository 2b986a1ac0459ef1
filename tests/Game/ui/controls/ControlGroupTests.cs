namespace Vorax.Tests;

public class ControlGroupTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    private UIButtonGroup MakeGroup(params bool[] toggled)
    {
        var root = new GameObject("Group");
        var group = root.Add<UIButtonGroup>();
        foreach (bool on in toggled)
        {
            var button = new GameObject("Button", root).Add<UIButton>();
            button.toggleable = true;
            button.toggled = on;
            group.buttons.Add(button);
        }
        root.Enter();
        return group;
    }

    [Theory]
    [InlineData(new[] { false, false, false }, true, 1, 1)]
    [InlineData(new[] { false, true, true }, true, 0, 1)]
    [InlineData(new[] { false, false }, false, 0, -1)]
    public void A_group_begins_with_one_choice(bool[] toggled, bool chooses, int first, int expected)
    {
        var group = MakeGroup(toggled);
        (group.initializeToggleSelection, group.initialToggleSelection) = (chooses, first);
        world.Frame(0.01f);
        Assert.Equal(expected, group.buttons.FindIndex(static button => button.toggled));
        Assert.Equal(expected < 0 ? 0 : 1, group.buttons.Count(static button => button.toggled));
    }

    [Fact]
    public void The_choice_stays_when_it_is_used_again()
    {
        var group = MakeGroup(true, false);
        world.Frame(0.01f);
        var told = new List<bool>();
        group.buttons[0].onToggled.Add(told.Add);
        group.buttons[0].Interact();
        Assert.Equal([true], told);
        group.buttons[1].Interact();
        Assert.Equal((false, true), (group.buttons[0].toggled, group.buttons[1].toggled));
    }
}
