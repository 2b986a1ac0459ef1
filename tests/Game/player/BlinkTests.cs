using Vorax.Content.Enemies;

namespace Vorax.Tests;

/// <summary>What is offered as the target of a blink dies of it, however fast the pictures follow each other.</summary>
public class BlinkTests
{
    private const int MostSteps = 400;

    private static readonly float[] Distances = [20, 45, 83];

    public static TheoryData<string> Forms =>
        [.. EnemyCatalogue.All.SelectMany(static kind => kind.Forms).Select(static form => form.Name).Distinct()];

    [Theory]
    [MemberData(nameof(Forms))]
    public void Whoever_is_offered_dies(string form)
    {
        var template = EnemyCatalogue.All.SelectMany(static kind => kind.Forms).First(one => one.Name == form);
        foreach (var (frameRate, away) in from frameRate in new[] { 30, 60, 144 } from away in Distances select (frameRate, away))
        {
            using var stage = new TestStage();
            var spawned = SimplePool.Spawn(template, new Vector3(0, 20, away), Quaternion.Identity).GetInChildren<GrappleEnemy>();
            if (spawned is not { } enemy)
                return;
            stage.RunUntil(() => enemy.isAlive);
            // Those that circle about it, and its shield, are in the way.
            stage.Run(1);
            if (!enemy.IsValidBlinkTarget())
                return;
            stage.Player.StopPlayerImmediate();
            stage.Player.Position = enemy.Position - away * Vector3.UnitZ;
            stage.Player.Blink(enemy.Position, enemy.Object);
            for (int i = 0; i < MostSteps && enemy.isAlive; i++)
                stage.World.Frame(1f / frameRate);
            Assert.False(enemy.isAlive, $"{form} lives on at {frameRate} frames a second, from {away} m.");
        }
    }

    [Theory]
    [InlineData(10)]
    [InlineData(30)]
    [InlineData(144)]
    public void A_blink_ends_where_it_was_aimed_at(int frameRate)
    {
        using var stage = new TestStage();
        stage.Player.StopPlayerImmediate();
        float start = stage.Player.Position.Z;
        stage.Player.Blink(stage.Player.Position + 43 * Vector3.UnitZ);
        float farthest = 0;
        for (int i = 0; i < MostSteps && stage.Player.blinkActive; i++)
        {
            stage.World.Frame(1f / frameRate);
            farthest = Math.Max(farthest, stage.Player.Position.Z - start);
        }
        Assert.Equal(43, farthest, 0.1f);
    }
}
