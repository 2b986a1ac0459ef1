namespace Vorax.Tests;

public sealed class TipsTests
{
    [Fact]
    public void Tips_come_in_turn_each_once_before_any_comes_again()
    {
        using var world = new World();
        Assert.Null(TipsManager.Instance.GetTip());
        TipsManager.Instance.tipListData = new TipListData(new("a", "1"), new("b", "2"), new("c", "3"));
        var given = Enumerable.Range(0, 6).Select(static _ => TipsManager.Instance.GetTip()!.Value.titleStringId).ToArray();
        Assert.Equal(3, given[..3].Distinct().Count());
        Assert.Equal(given[..3], given[3..]);
    }
}
