namespace Vorax.Tests;

public class LayerTests : IDisposable
{
    private readonly MenuStand stand = new();

    public void Dispose() => stand.Dispose();

    private UIButton AddButton(UILayer layer, float x, float y)
    {
        var button = stand.AddButton(x, y);
        button.Object.SetActive(false);
        button.Object.SetParent(layer.Object);
        button.Object.SetActive(true);
        return button;
    }

    [Fact]
    public void Only_the_dialog_on_top_can_be_used_and_stepping_back_closes_one_at_a_time()
    {
        var below = stand.AddButton(0, 0);
        below.leadsBack = true;
        var first = stand.World.Create("First").Add<UILayer>();
        var second = stand.World.Create("Second").Add<UILayer>();
        var steps = new List<string>();
        below.onPressed.Add(() => steps.Add("below"));
        foreach (var layer in (UILayer[])[first, second])
        {
            var close = AddButton(layer, 0, layer == first ? 0.5f : -0.5f);
            close.leadsBack = true;
            close.onPressed.Add(() =>
            {
                steps.Add(layer.Object.Name);
                layer.SetOpen(false);
            });
            layer.SetOpen(true);
        }
        stand.PointAt(below.Position);
        stand.Press(Control.MouseLeft);
        Assert.Empty(steps);
        for (int i = 0; i < 3; i++)
            stand.Press(Control.Escape);
        Assert.Equal(["Second", "First", "below"], steps);
    }

    [Fact]
    public void The_focus_comes_back_to_where_a_dialog_was_opened()
    {
        stand.AddButton(0, 0.5f);
        var opener = stand.AddButton(0, 0);
        var dialog = stand.World.Create("Dialog").Add<UILayer>();
        var answer = AddButton(dialog, 0.5f, 0);
        opener.onPressed.Add(() => dialog.SetOpen(true));
        answer.onPressed.Add(() => dialog.SetOpen(false));
        stand.Press(Control.PadDown);
        stand.Press(Control.PadDown);
        Assert.Single(opener.activeRaycasters);
        stand.Press(Control.PadSouth);
        Assert.Single(answer.activeRaycasters);
        stand.Press(Control.PadSouth);
        Assert.Single(opener.activeRaycasters);
    }

    [Fact]
    public void What_lies_nearer_below_a_dialog_is_not_in_its_way()
    {
        var below = stand.AddButton(0, 0);
        below.Position -= new Vector3(0, 0, 0.5f);
        var dialog = stand.World.Create("Dialog").Add<UILayer>();
        var answer = AddButton(dialog, 0, 0);
        dialog.SetOpen(true);
        stand.PointAt(answer.Position + new Vector3(0.05f, 0, 0));
        Assert.Single(answer.activeRaycasters);
        dialog.Object.Destroy();
        stand.Run(3);
        stand.PointAt(below.Position);
        Assert.Single(below.activeRaycasters);
    }
}
