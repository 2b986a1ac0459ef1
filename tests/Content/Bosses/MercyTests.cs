using Vorax.Content.Arenas;
using Vorax.Content.Bosses;

namespace Vorax.Tests;

public sealed class MercyTests : IDisposable
{
    private readonly TestStage stage = new();

    public void Dispose()
    {
        LevelSettings.difficulty = LevelSettings.Difficulty.Normal;
        stage.Dispose();
    }

    [Theory]
    [InlineData(LevelSettings.Difficulty.Easy, 3, 1)]
    [InlineData(LevelSettings.Difficulty.Easy, 9, 0)]
    [InlineData(LevelSettings.Difficulty.Normal, 3, 0)]
    public void Only_who_is_badly_hurt_on_Easy_finds_health(LevelSettings.Difficulty difficulty, float health, int expected)
    {
        LevelSettings.difficulty = difficulty;
        HookPointTemplate.Template.Create(new Vector3(0, 10, 60));
        stage.Player.health = health;
        Mercy.Every(20).Create();
        stage.Run(1);

        var found = new List<HealthPickup>();
        stage.World.FindAll(found);
        Assert.Equal(expected, found.Count);
    }
}
