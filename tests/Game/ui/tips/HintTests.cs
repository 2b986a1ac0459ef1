using Vorax.Content.Arenas;
using Vorax.Content.Enemies;

namespace Vorax.Tests;

public sealed class HintTests : IDisposable
{
    private readonly TestStage stage = new();
    private Hints hints;

    public HintTests()
    {
        PersistentData.data.understoodHints.AddRange([nameof(Hints.Hint.Hook), nameof(Hints.Hint.Pull), nameof(Hints.Hint.LetGo)]);
        stage.Player.StartOnHook();
        stage.Player.shootingAllowed = true;
        hints = stage.Player.Object.GetInChildren<Hints>()!;
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_hint_stays_to_be_read_but_points_at_nothing_that_is_gone()
    {
        var prey = SimplePool.Spawn(GruntTemplates.Grunt, new Vector3(0, 0, 60), Quaternion.Identity);
        stage.RunUntil(() => hints.current is Hints.Hint.Shoot, 2);
        Assert.True(hints.isThingThere);
        SimplePool.Despawn(prey);
        stage.Run(0.1f);
        Assert.Equal((Hints.Hint.Shoot, false), (hints.current, hints.isThingThere));
    }

    [Fact]
    public void On_a_rope_a_hint_does_not_point_to_and_fro_either()
    {
        stage.AddWall(new Vector3(0, 0, 90));
        stage.Keys.Hold(PlayerAction.HookRight);
        stage.RunUntil(() => stage.Player.isHooked);
        stage.Player.rigidbody!.Kinematic = true;
        var first = SimplePool.Spawn(MatchWorld.Enemy, new Vector3(5, 0, 60), Quaternion.Identity);
        var second = SimplePool.Spawn(MatchWorld.Enemy, new Vector3(-6, 0, 60), Quaternion.Identity);
        stage.Run(3);
        Assert.Equal((Hints.Hint.Shoot, first.Position), (hints.current, hints.thing));
        second.Position = new Vector3(-4, 0, 60);
        stage.Run(0.1f);
        Assert.Equal(first.Position, hints.thing);
    }

    /// <summary>Whoever taps the key of his rope falls again and again, and needs the words that say so.</summary>
    [Theory]
    [InlineData(PlayerAction.HookRight, Hints.Hint.Hook)]
    [InlineData(PlayerAction.SlowMotion, Hints.Hint.SlowTime)]
    [InlineData(PlayerAction.Boost, Hints.Hint.Boost)]
    public void Only_who_holds_a_key_has_understood_to_hold_it(PlayerAction key, Hints.Hint hint)
    {
        PersistentData.data.understoodHints.Clear();
        if (hint is Hints.Hint.Boost)
            new GameObject("Match").Enter().Add<GameManager>().gameMode = GameManager.GameMode.Freeroam;
        stage.Run(0.1f);
        stage.Player.state = GrapplePlayer.PlayerState.Play;
        stage.Player.ResetAbilities();
        stage.AddWall(new Vector3(0, 0, 8));
        stage.Player.rigidbody!.Kinematic = true;
        stage.Player.slowmoAllowed = true;
        Press(0.2f);
        Assert.False(Hints.Knows(hint));
        Press(0.8f);
        Assert.True(Hints.Knows(hint));

        void Press(float seconds)
        {
            for (int i = 0; i < 3; i++)
            {
                stage.Keys.Hold(key);
                stage.Run(seconds);
                stage.Keys.Release(key);
                stage.Run(0.3f);
            }
        }
    }

    /// <summary>Otherwise whoever pulls by short taps would be told nothing else for ever.</summary>
    [Fact]
    public void Whoever_taps_the_key_that_pulls_has_understood_it()
    {
        PersistentData.data.understoodHints.Remove(nameof(Hints.Hint.Pull));
        stage.AddWall(new Vector3(0, 0, 60));
        stage.Keys.Hold(PlayerAction.HookRight);
        stage.RunUntil(() => stage.Player.isHooked);
        for (int tap = 0; tap < 2; tap++)
        {
            stage.Keys.Hold(PlayerAction.Pull);
            stage.Run(0.1f);
            stage.Keys.Release(PlayerAction.Pull);
            stage.Run(0.5f);
        }
        Assert.True(Hints.Knows(Hints.Hint.Pull));
    }

    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 1)]
    public void Whoever_likes_to_hang_on_a_rope_is_told_to_pull_for_a_while(bool knows, int times)
    {
        PersistentData.data.understoodHints.Clear();
        PersistentData.data.understoodHints.AddRange(Enum.GetNames<Hints.Hint>().Where(name => knows || name != nameof(Hints.Hint.Pull)));
        stage.AddWall(new Vector3(0, 0, 60));
        stage.Player.rigidbody!.Kinematic = true;
        Assert.Equal(times, CountTold(ropes: 4, seconds: 14));
    }

    /// <summary>All others are passed without it, too, and have something else to say.</summary>
    [Theory]
    [InlineData(ComprehensiveTutorial.ComprehensiveTutorialState.Tension, 3)]
    [InlineData(ComprehensiveTutorial.ComprehensiveTutorialState.SwingingAndShooting, 1)]
    public void Only_the_step_of_a_lesson_that_teaches_to_pull_says_so_on_every_rope(ComprehensiveTutorial.ComprehensiveTutorialState step, int times)
    {
        PersistentData.data.understoodHints.Remove(nameof(Hints.Hint.Pull));
        var lesson = new GameObject("Match").Enter().Add<GameManager>().Object.Add<ComprehensiveTutorial>();
        GameManager.Instance!.gameMode = GameManager.GameMode.Tutorial;
        stage.AddWall(new Vector3(0, 0, 60));
        stage.Run(0.1f);
        lesson.tutorialState = step;
        stage.Player.state = GrapplePlayer.PlayerState.Play;
        stage.Player.ResetAbilities();
        stage.Player.rigidbody!.Kinematic = true;
        Assert.Equal(times, CountTold(ropes: 3, seconds: 10));
    }

    /// <summary>On how many ropes he is told to pull, who only hangs there.</summary>
    private int CountTold(int ropes, float seconds)
    {
        int told = 0;
        for (int rope = 0; rope < ropes; rope++)
        {
            stage.Keys.Hold(PlayerAction.HookRight);
            stage.Run(seconds);
            Assert.True(stage.Player.isHooked);
            told += hints.current is Hints.Hint.Pull ? 1 : 0;
            stage.Keys.Release(PlayerAction.HookRight);
            stage.Run(0.5f);
        }
        return told;
    }

    /// <summary>Online one may fly without a rope for long.</summary>
    [Fact]
    public void Only_who_has_neither_rope_nor_booster_is_told_again_how_to_hook()
    {
        PersistentData.data.understoodHints.AddRange(Enum.GetNames<Hints.Hint>());
        new GameObject("Match").Enter().Add<GameManager>().gameMode = GameManager.GameMode.Freeroam;
        HookPointTemplate.Template.Create(new Vector3(0, 20, 50));
        stage.Run(0.1f);
        stage.Player.state = GrapplePlayer.PlayerState.Play;
        stage.Player.ResetAbilities();
        stage.Player.rigidbody!.Kinematic = true;
        for (int i = 0; i < 3; i++)
        {
            stage.Keys.Hold(PlayerAction.Boost);
            stage.Run(0.3f);
            stage.Keys.Release(PlayerAction.Boost);
            stage.Run(3);
            Assert.Null(hints.current);
        }
        stage.Run(3);
        Assert.Equal(Hints.Hint.Hook, hints.current);
    }

    [Fact]
    public void Whoever_has_read_of_the_bomb_in_pieces_is_told_no_more()
    {
        stage.World.Create("Bombs").Add<BombAbility>().startingBombs = 1;
        stage.Player.rigidbody!.Kinematic = true;
        stage.Player.health = 1;
        for (int i = 0; i < 4; i++)
        {
            Assert.False(Hints.Knows(Hints.Hint.Bomb));
            var prey = SimplePool.Spawn(MatchWorld.Enemy, new Vector3(0, 0, 60), Quaternion.Identity);
            stage.Run(1.9f);
            SimplePool.Despawn(prey);
            stage.Run(0.1f);
        }
        Assert.True(Hints.Knows(Hints.Hint.Bomb));
    }

    [Fact]
    public void Whoever_never_does_what_three_matches_advise_is_told_no_more()
    {
        PersistentData.data.understoodHints.AddRange([nameof(Hints.Hint.Shoot), nameof(Hints.Hint.Boost)]);
        stage.World.Scenes.Register("Hub", static () =>
        {
            World.Current.Create("Rules").Add<EntityManager>().Object.Add<GameManager>().gameMode = GameManager.GameMode.Freeroam;
            HookPointTemplate.Template.Create(new Vector3(0, 20, 50));
        });
        for (int match = 0; match < 3; match++)
        {
            Assert.False(Hints.Knows(Hints.Hint.Zip));
            // Another evening, after another start of the program.
            hints.Destroy();
            hints = hints.Object.Add<Hints>();
            hints.player = stage.Player;
            stage.World.Scenes.Load("Hub");
            stage.Run(0.1f);
            stage.Player.state = GrapplePlayer.PlayerState.Play;
            for (int life = 0; life < 5; life++)
            {
                stage.Player.Hold(GrapplePlayer.HeldBy.Death, true);
                stage.Run(0.1f);
                stage.Player.Hold(GrapplePlayer.HeldBy.Death, false);
                stage.Player.rigidbody!.Kinematic = true;
                stage.Run(4);
            }
        }
        Assert.True(Hints.Knows(Hints.Hint.Zip));
    }
}
