namespace Vorax.Tests;

public sealed class VisitPayTests
{
    private const ulong Dearest = 850;

    private readonly MemoryStorage storage = new();

    [Fact]
    public void Whoever_comes_back_gets_no_more_than_who_stays()
    {
        ulong atOnce = Visit(seconds: 0);
        Assert.True(atOnce > Dearest);
        Assert.Equal(0UL, Visit(seconds: 0));
        ulong later = Visit(seconds: 10);
        Assert.InRange(later, 1UL, atOnce - 1);
        Assert.Equal(0UL, Visit(seconds: 0));
    }

    // A visit in a game of its own, by the end of which the server has offered more than anybody takes.
    private ulong Visit(double seconds)
    {
        using var world = new World { Storage = storage };
        using var turn = world.Enter();
        var pay = new VisitPay();
        pay.Begin(now: 5);
        ulong taken = 0;
        for (int i = 0; i < 100; i++)
            taken += pay.Take(ulong.MaxValue, Dearest, 5 + seconds);
        PersistentData.Save();
        return taken;
    }
}
