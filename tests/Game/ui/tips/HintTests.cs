using Vorax.Content.Enemies;

namespace Vorax.Tests;

public class HintTests
{
    [Fact]
    public void A_hint_stays_to_be_read_but_points_at_nothing_that_is_gone()
    {
        using var stage = new TestStage();
        PersistentData.data.understoodHints.AddRange([nameof(Hints.Hint.Hook), nameof(Hints.Hint.Pull), nameof(Hints.Hint.LetGo)]);
        stage.Player.StartOnHook();
        stage.Player.shootingAllowed = true;
        var prey = SimplePool.Spawn(GruntTemplates.Grunt, new Vector3(0, 0, 60), Quaternion.Identity);
        var hints = stage.Player.Object.GetInChildren<Hints>()!;
        stage.RunUntil(() => hints.current is Hints.Hint.Shoot, 2);
        Assert.True(hints.isThingThere);
        SimplePool.Despawn(prey);
        stage.Run(0.1f);
        Assert.Equal((Hints.Hint.Shoot, false), (hints.current, hints.isThingThere));
    }
}
