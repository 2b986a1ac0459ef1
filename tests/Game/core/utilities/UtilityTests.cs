namespace Vorax.Tests;

public sealed class UtilityTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(-5, "-5")]
    [InlineData(0, "0")]
    [InlineData(1, "1st")]
    [InlineData(2, "2nd")]
    [InlineData(3, "3rd")]
    [InlineData(4, "4th")]
    [InlineData(11, "11th")]
    [InlineData(112, "112th")]
    [InlineData(121, "121st")]
    public void Places_are_counted_as_people_do(int place, string expected) => Assert.Equal(expected, place.GetOrdinal());

    [Fact]
    public void Numbers_are_grouped_for_the_eye()
    {
        Assert.Equal("1\u00A0234\u00A0567", NumberFormatUtility.Score(1234567));
        Assert.Equal("-1\u00A0500", NumberFormatUtility.Score(-1500));
        Assert.Equal("18,446,744,073,709,551,615", NumberFormatUtility.XP(ulong.MaxValue));
        Assert.Equal("1234", NumberFormatUtility.Rank(1234));
        Assert.Equal("0", NumberFormatUtility.Credits(0));
    }

    [Fact]
    public void Cells_fill_their_box_layer_by_layer()
    {
        var cells = Bounds.FromMinMax(Vector3.Zero, new Vector3(2)).GetCells(2);
        Assert.Equal(8, cells.Count);
        Assert.Equal([new(0.5f, 0.5f, 0.5f), new(0.5f, 0.5f, 1.5f), new(1.5f, 0.5f, 0.5f)], cells.Take(3).Select(cell => cell.Center));
        Assert.Empty(Bounds.FromMinMax(Vector3.Zero, Vector3.One).GetCells(0));
    }

    [Fact]
    public void Random_numbers_never_repeat_and_take_every_order()
    {
        var orders = new HashSet<string>();
        for (int i = 0; i < 200; i++)
        {
            int[] numbers = RandomNumbers.Get(3, 5, 8);
            Assert.Equal([5, 6, 7], numbers.Order());
            orders.Add(string.Join(' ', numbers));
        }
        Assert.Equal(6, orders.Count);
        Assert.Empty(RandomNumbers.Get(0, 0, 5));
        Assert.Throws<ArgumentOutOfRangeException>(() => RandomNumbers.Get(6, 0, 5));
        Assert.Throws<ArgumentOutOfRangeException>(() => RandomNumbers.Get(1, 5, 5));
    }

    [Fact]
    public void Gaussian_chance_has_its_middle_and_its_width()
    {
        double sum = 0;
        double squares = 0;
        const int draws = 20_000;
        for (int i = 0; i < draws; i++)
        {
            float number = RandomGaussian.NextGaussian(3, 2);
            sum += number;
            squares += (number - 3) * (number - 3);
            Assert.InRange(RandomGaussian.NextGaussian(0, 1, -1, 1), -1, 1);
        }
        Assert.Equal(3, sum / draws, 0.1);
        Assert.Equal(4, squares / draws, 0.2);
        Assert.InRange(RandomGaussian.NextGaussian(0, 0, 5, 6), 5, 6);
    }

    [Fact]
    public void A_mask_is_true_without_reasons()
    {
        var mask = new BoolMask<DayOfWeek>();
        mask.Set(DayOfWeek.Monday, true);
        mask.Set(DayOfWeek.Friday, true);
        mask.Set(DayOfWeek.Monday, false);
        Assert.False(mask);
        mask.Set(DayOfWeek.Friday, false);
        Assert.True(mask);
    }

    [Fact]
    public void Pooled_things_leave_when_their_time_is_up()
    {
        var spark = new Template("Spark", static o => o.Add<DespawnAfterDelay>().delay = 0.5f);
        var shell = new Template("Shell", static o => o.Add<DestroyAfterDelay>().delay = 0.5f);
        for (int life = 0; life < 2; life++)
        {
            var one = SimplePool.Spawn(spark);
            var two = SimplePool.Spawn(shell);
            Run(0.4f);
            Assert.True(one.Active && two.Active);
            Run(0.2f);
            Assert.False(one.Active || two.Active);
        }
    }

    private void Run(float seconds)
    {
        for (int i = 0; i < seconds / 0.01f; i++)
            world.Frame(0.01f);
    }
}
