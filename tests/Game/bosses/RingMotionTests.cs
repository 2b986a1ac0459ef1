namespace Vorax.Tests;

public class RingMotionTests
{
    [Theory]
    [InlineData(0, 100)]
    [InlineData(100, -100)]
    [InlineData(90, 0)]
    public void It_turns_as_if_counted_step_by_step(float speed, float goal)
    {
        const float Acceleration = 216;
        const double Step = 1 / 1000.0;
        var motion = new RingMotion(Start: 5, Angle: 30, speed, goal);
        double angle = 30;
        for (double time = 5; time < 8; time += Step)
        {
            speed = Maths.MoveTowards(speed, goal, Acceleration * (float)Step);
            angle += speed * Step;
        }
        Assert.Equal(0, Maths.DeltaAngle((float)angle, motion.AngleAt(8, Acceleration)), tolerance: 0.5f);
    }

    [Fact]
    public void An_order_that_is_still_to_come_moves_nothing()
    {
        var before = new RingMotion(Start: 5, Angle: 30, Speed: 180, Goal: 180);
        var stop = new RingMotion(Start: 6, before.AngleAt(6, 216), Speed: 180, Goal: 0);
        Assert.Equal(0, Maths.DeltaAngle(before.AngleAt(5.95, 216), stop.AngleAt(5.95, 216)), tolerance: 0.01f);
    }
}
