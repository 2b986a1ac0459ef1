namespace Vorax.Tests;

public sealed class MovingTargetTests
{
    [Theory]
    [InlineData(0, 0)]
    [InlineData(2, 10)]
    [InlineData(3, 5)]
    [InlineData(4, 0)]
    [InlineData(2_592_000_002.5, 7.5)]
    public void It_slides_to_and_fro_by_the_time_of_all(double time, float away)
    {
        using var match = new MatchWorld();
        var root = match.World.Create("Target");
        root.Position = new Vector3(1, 2, 3);
        root.Add<Body>().Kinematic = true;
        var target = root.Add<MovingTarget>();
        (target.endOffset, target.speed) = (new Vector3(10, 0, 0), 0.5);
        match.Run(0.1f);
        Assert.Equal(1 + away, target.PlaceAt(time).X, 0.001f);
        target.Damage(null, DamageTypes.Projectile, 1000);
        Assert.True(target.isAlive);
    }
}
