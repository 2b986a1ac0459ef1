namespace Vorax.Tests;

public class SharedTurnTests
{
    private const double Month = 30 * 24 * 3600;

    [Fact]
    public void A_wheel_turns_as_evenly_after_a_month_as_at_first()
    {
        using var world = new World();
        var wheel = world.Create("Wheel").Add<RotationalMovementYOptimized>();
        wheel.rotationRate = 30;
        for (int frame = 0; frame < 200; frame++)
        {
            var (before, after) = (wheel.GetRotation(Month + frame / 80.0), wheel.GetRotation(Month + (frame + 1) / 80.0));
            Assert.Equal(30 / 80.0, Maths.DeltaAngle(Maths.ToEuler(before).Y, Maths.ToEuler(after).Y), 0.01);
        }
    }

    [Fact]
    public void There_is_always_a_way_around_the_current()
    {
        using var world = new World();
        var current = world.Create("Current").Add<ChargedLanterns>();
        for (double time = Month; time < Month + 40; time += 0.25)
            Assert.Equal(1, Enumerable.Range(0, current.inTurns).Count(lantern => current.IsCharged(lantern, time)));
    }
}
