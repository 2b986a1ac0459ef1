namespace Vorax.Tests;

public class CurveTests
{
    [Theory]
    [InlineData(-1, 2)]
    [InlineData(1, 2)]
    [InlineData(2, 4)]
    [InlineData(3, 6)]
    [InlineData(99, 6)]
    public void HoldsItsEndsAndRisesBetween(float time, float value) =>
        Assert.Equal(value, Curve.Linear(1, 2, 3, 6).Evaluate(time), 4);

    [Theory]
    [InlineData(0.25f)]
    [InlineData(0.5f)]
    [InlineData(0.9f)]
    public void EasesInAndOut(float t) =>
        Assert.Equal(3 * t * t - 2 * t * t * t, Curve.EaseInOut(0, 0, 1, 1).Evaluate(t), 5);

    [Fact]
    public void PassesItsPointsWithoutSwingingBeyondThem()
    {
        var curve = Curve.Through((0, 0), (1, 1), (1.1f, 5), (4, 5), (5, 0));
        Assert.Equal(5, curve.Evaluate(1.1f), 4);
        Assert.Equal(5, curve.LastTime);
        for (float t = 0; t <= 5; t += 0.01f)
            Assert.InRange(curve.Evaluate(t), -1e-4f, 5 + 1e-4f);
    }

    [Fact]
    public void AnEndlessSlopeIsAStep()
    {
        var curve = new Curve(new CurveKey(0, 1, SlopeOut: float.PositiveInfinity), new CurveKey(1, 9));
        Assert.Equal(1, curve.Evaluate(0.999f));
        Assert.Equal(9, curve.Evaluate(1));
    }

    [Fact]
    public void FindsTheFirstTimeNearestToAValue()
    {
        var plateau = Curve.Through((0, 0), (1, 10), (2, 10), (4, 0));
        Assert.Equal(1, plateau.TimeOfNearest(50), 3);
        Assert.Equal(0, plateau.TimeOfNearest(-3));
        Assert.Equal(7, plateau.Evaluate(plateau.TimeOfNearest(7)), 1);
    }

    [Fact]
    public void AGradientBlendsBetweenItsStops()
    {
        var gradient = new ColorGradient((0.25f, Color.Black), (0.75f, new Color(2, 0, 0, 0)));
        Assert.Equal(Color.Black, gradient.Evaluate(0));
        Assert.Equal(new Color(1, 0, 0, 0.5f), gradient.Evaluate(0.5f));
        Assert.Equal(new Color(2, 0, 0, 0), gradient.Evaluate(7));
    }

    [Fact]
    public void NoiseIsSmoothAndFillsItsRange()
    {
        float least = 1;
        float most = 0;
        float before = Noise.Perlin(-20, 3.3f);
        for (float x = -20; x < 300; x += 0.01f)
        {
            float value = Noise.Perlin(x, 3.3f);
            Assert.InRange(MathF.Abs(value - before), 0, 0.03f);
            before = value;
            least = MathF.Min(least, value);
            most = MathF.Max(most, value);
        }
        Assert.InRange(least, 0, 0.25f);
        Assert.InRange(most, 0.75f, 1);
    }
}
