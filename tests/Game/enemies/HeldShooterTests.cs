using Vorax.Content.Enemies;

namespace Vorax.Tests;

public class HeldShooterTests
{
    private const float LongestRest = 15;

    public static TheoryData<string, bool> Cases => new() { { "Grunt", false }, { "Grunt", true }, { "Zoid Leader", false }, { "Zoid Leader", true } };

    /// <summary>In the way of others, behind a wall, in a net: a flight to a place of attack has an end.</summary>
    [Theory]
    [MemberData(nameof(Cases))]
    public void Who_never_gets_where_he_flies_shoots_all_the_same(string form, bool looksAway)
    {
        using var stage = new TestStage();
        var template = EnemyCatalogue.All.SelectMany(static kind => kind.Forms).First(one => one.Name == form);
        var place = new Pose(new Vector3(0, 20, 60), Maths.LookRotation(Vector3.UnitZ));
        var enemy = SimplePool.Spawn(template, place.Position, place.Rotation).Get<EnemyAI>()!;
        stage.RunUntil(() => enemy.isAlive);
        double lastShot = stage.World.Clock.Time;
        for (int i = 0; i < 60 * 60; i++)
        {
            stage.Run(1 / 60f);
            enemy.Position = place.Position;
            if (looksAway)
                enemy.Rotation = place.Rotation;
            if (enemy.rangedAttackController!.isFiring)
                lastShot = stage.World.Clock.Time;
            Assert.True(stage.World.Clock.Time - lastShot <= LongestRest, $"Nothing since {lastShot:0.0} s.");
        }
    }
}
