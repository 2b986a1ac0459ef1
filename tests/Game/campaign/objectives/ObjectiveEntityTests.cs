using Condition = Vorax.Campaign.GameManager.GameCompleteCondition;

namespace Vorax.Tests;

public sealed class ObjectiveEntityTests
{
    [Theory]
    [InlineData(GameManager.GameMode.Annihilation, true)]
    [InlineData(GameManager.GameMode.Sandbox, false)]
    [InlineData(GameManager.GameMode.Freeroam, false)]
    public void Its_fall_ends_a_match_but_no_visit(GameManager.GameMode mode, bool ends)
    {
        using var match = new MatchWorld(new LevelData { gameMode = mode, showLevelStartPopup = false });
        var endings = new List<Condition>();
        match.Match.OnGameComplete += (_, why) => endings.Add(why);
        var core = SimplePool.Spawn(new Template("Core", static made => made.Add<ObjectiveEntity>().healthMax = 10))!.Get<ObjectiveEntity>()!;
        core.Damage(null, DamageTypes.Laser, 9);
        match.Run(0.5f);
        Assert.Empty(endings);
        core.Damage(null, DamageTypes.Laser, 9);
        match.Run(0.5f);
        Assert.Equal(mode == GameManager.GameMode.Sandbox, !match.Registry.objectives.Contains(core));
        Assert.Equal(ends ? [Condition.ObjectiveDestroyed] : [], endings);
    }
}
