namespace Vorax.Tests;

public class AuthoredEventTests
{
    [Fact]
    public void Listeners_come_and_go_while_it_is_raised_in_any_nesting()
    {
        var happened = new AuthoredEvent<int>();
        List<string> heard = [];
        Action<int> late = depth => heard.Add($"late {depth}");
        Action<int> leaving = null!;
        leaving = depth =>
        {
            heard.Add($"leaving {depth}");
            happened.Remove(leaving);
        };
        Action<int> nesting = depth =>
        {
            heard.Add($"nesting {depth}");
            if (depth > 0)
                return;
            happened.Add(late);
            happened.Raise(depth + 1);
            happened.Remove(late);
        };
        happened.Add(nesting);
        happened.Add(leaving);
        happened.Add(depth => heard.Add($"last {depth}"));

        happened.Raise(0);
        Assert.Equal("nesting 0, nesting 1, leaving 1, last 1, late 1, last 0", string.Join(", ", heard));
        Assert.Equal(2, happened.Count);
    }

    [Fact]
    public void A_listener_that_fails_does_not_lock_the_list()
    {
        var happened = new AuthoredEvent();
        Action fails = () => throw new InvalidOperationException("on purpose");
        happened.Add(fails);
        happened.Add(fails);
        Assert.Throws<InvalidOperationException>(happened.Raise);
        happened.Remove(fails);
        Assert.Equal(1, happened.Count);
        happened.Clear();
        happened.Raise();
    }
}
