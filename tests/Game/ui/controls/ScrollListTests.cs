namespace Vorax.Tests;

public class ScrollListTests : IDisposable
{
    private const int Entries = 10_000;

    private readonly MenuStand stand = new();
    private readonly UIScrollList list;
    private readonly List<int> used = [];

    public ScrollListTests()
    {
        list = stand.AddControl<UIScrollList>(0, 0);
        list.collider.Size = new Vector3(2, 1, 0.02f);
        list.SetEntries(Entries);
        list.onPressed.Add(used.Add);
    }

    public void Dispose() => stand.Dispose();

    private void Click(float x, float y)
    {
        stand.PointAt(list.Position + new Vector3(x, y, 0));
        stand.Press(Control.MouseLeft);
    }

    [Fact]
    public void The_wheel_scrolls_and_a_click_uses_what_lies_there()
    {
        Click(0, 0.45f);
        stand.Desk.ReportWheel(-4);
        stand.RunSeconds(1);
        Click(0, 0.45f);
        Click(0, -0.45f);
        stand.Desk.ReportWheel(400);
        stand.RunSeconds(1);
        Click(0, 0.45f);
        Assert.Equal([0, 12, 21, 0], used);
    }

    [Fact]
    public void The_bar_leads_anywhere_and_uses_nothing()
    {
        Click(0.98f, 0);
        stand.RunSeconds(1);
        Assert.Equal(Entries / 2, list.position, 100f);
        Click(0.98f, -0.49f);
        stand.RunSeconds(1);
        Assert.Equal(Entries - 10, list.position, 1f);
        Assert.Empty(used);
    }

    [Fact]
    public void Where_all_entries_show_there_is_no_bar_in_the_way()
    {
        list.SetEntries(3);
        Click(0.98f, 0.45f);
        Assert.Equal([0], used);
    }

    [Fact]
    public void A_gamepad_goes_on_from_the_entry_that_the_mouse_has_used()
    {
        Click(0, 0.15f);
        stand.Press(Control.PadDown);
        stand.Press(Control.PadSouth);
        Assert.Equal([3, 4], used);
    }

    [Fact]
    public void A_gamepad_goes_through_it_faster_and_faster_and_out_at_its_end()
    {
        var below = stand.AddButton(0, -0.9f);
        stand.Press(Control.PadDown);
        stand.Press(Control.PadDown);
        stand.RunSeconds(0.3f);
        stand.Press(Control.PadSouth);
        Assert.Equal([1], used);
        stand.Desk.Report(Control.PadDown, true);
        stand.RunSeconds(25);
        stand.Desk.Report(Control.PadDown, false);
        stand.RunSeconds(1);
        stand.Press(Control.PadSouth);
        Assert.Equal([1, Entries - 1], used);
        stand.Press(Control.PadDown);
        Assert.Single(below.activeRaycasters);
    }

    [Fact]
    public void Fewer_entries_bring_it_back_to_the_last_ones()
    {
        Click(0.98f, -0.49f);
        stand.RunSeconds(1);
        list.SetEntries(12);
        Assert.Equal(2, list.position);
        list.SetEntries(0);
        Click(0, 0);
        Assert.Empty(used);
    }
}
