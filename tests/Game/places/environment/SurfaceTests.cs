using Vorax.Content.Match;

namespace Vorax.Tests;

public sealed class SurfaceTests : IDisposable
{
    private readonly TestStage stage = new();

    public void Dispose()
    {
        Assert.Equal(0, stage.World.Faults);
        stage.Dispose();
    }

    private ReboundSurface AddWall(float reboundDamage = 0)
    {
        var wall = stage.AddWall(new Vector3(0, 0, 30), Layers.ArenaBounds);
        var surface = wall.Add<ReboundSurface>();
        surface.multiplyForceByRelativeVelocity = true;
        surface.reboundDamage = reboundDamage;
        return surface;
    }

    [Theory]
    [InlineData(20)]
    [InlineData(140)]
    public void A_wall_throws_the_player_back(float speed)
    {
        AddWall();
        stage.World.Physics.Gravity = Vector3.Zero;
        int reports = 0;
        EntityManager.Instance!.OnReboundReported += (_, _) => reports++;
        stage.Player.StartPlayerWithVelocity(new Vector3(0, 0, speed));
        stage.RunUntil(() => reports > 0);
        stage.Run(0.1f);
        Assert.Equal(1, reports);
        Assert.InRange(stage.Player.rigidbody!.Velocity.Z, -60, -15);
        Assert.True(stage.Player.Position.Z < 30);
    }

    [Fact]
    public void Whoever_bumps_into_a_part_is_hurt_by_the_whole()
    {
        stage.World.Physics.Gravity = Vector3.Zero;
        var whole = new GameObject("Whole").Add<GrappleEnemy>();
        AddWall(reboundDamage: 1).Object.SetParent(whole.Object.Enter());
        PlayerEntity? by = null;
        stage.Player.OnDamageReported += (damaging, _, _, _) => by = damaging;
        stage.Player.StartPlayerWithVelocity(new Vector3(0, 0, 40));
        stage.Run(1);
        Assert.Equal(whole, by);
    }

    [Fact]
    public void A_wall_ends_a_blink()
    {
        AddWall();
        stage.Player.Blink(new Vector3(0, 0, 80));
        stage.Run(2);
        Assert.False(stage.Player.blinkActive);
        Assert.True(stage.Player.Position.Z < 30);
    }

    [Theory]
    [InlineData(0, 0, 0, "")]
    [InlineData(120, 7, 30, "150, 6, 0")]
    [InlineData(-120, 7, 30, "-150, 6, 0")]
    [InlineData(20, -31, 120, "0, -30, 150")]
    [InlineData(20, -31, -120, "0, -30, -150")]
    [InlineData(25, 120, 10, "24, 150, 0")]
    public void Only_the_outer_wall_near_the_player_shows_its_grid(float x, float y, float z, string expected)
    {
        stage.World.Physics.Gravity = Vector3.Zero;
        var root = new GameObject("Walls");
        OuterWalls.Add(root, new Bounds(Vector3.Zero, new Vector3(300)));
        root.Enter();
        stage.Player.Object.Position = new Vector3(x, y, z);
        stage.Run(0.1f);
        var shown = root.Children.Select(static wall => wall.Find("Grid")).OfType<GameObject>().Where(static grid => grid.Active)
            .Select(static grid => $"{grid.Position.X:0}, {grid.Position.Y:0}, {grid.Position.Z:0}".Replace("-0,", "0,"));
        Assert.Equal(expected, string.Join("; ", shown));
    }

    [Fact]
    public void Whoever_gets_past_the_walls_is_brought_back_but_not_who_falls()
    {
        stage.World.Physics.Gravity = Vector3.Zero;
        var root = new GameObject("Walls");
        OuterWalls.Add(root, new Bounds(Vector3.Zero, new Vector3(300)));
        root.Enter();
        int returns = 0;
        stage.Player.OnRespawn += () => returns++;
        foreach (var (place, expected) in new[] { (Vector3.Zero, 0), (new Vector3(0, -400, 0), 0), (new Vector3(250, 0, 0), 1) })
        {
            stage.Player.Object.Position = place;
            stage.Run(0.1f);
            Assert.Equal(expected, returns);
        }
    }

    [Fact]
    public void Who_falls_too_far_is_lost_once()
    {
        LevelSettings.difficulty = LevelSettings.Difficulty.Normal;
        var threshold = new GameObject("Fall") { LocalPosition = new Vector3(0, -40, 0) };
        int falls = 0;
        threshold.Add<FallingThreshold>().onThresholdEnter.Add(() => falls++);
        threshold.Enter();
        stage.Player.StartPlayerWithVelocity(Vector3.Zero);
        stage.Run(1.8f);
        Assert.Equal((0, false), (falls, stage.Player.killed));
        stage.Run(2);
        Assert.Equal((1, true), (falls, stage.Player.killed));
    }

    [Fact]
    public void Who_may_try_again_looks_where_his_new_place_looks()
    {
        LevelSettings.difficulty = LevelSettings.Difficulty.Easy;
        var place = new GameObject("Respawn") { LocalPosition = new Vector3(0, 50, 0), LocalRotation = Maths.Euler(0, 120, 0) };
        stage.World.Create("Spawner").Add<SpawnManager>().playerRespawnFallbackTransform = place.Enter();
        stage.Player.Kill(null, DamageTypes.Falling);
        stage.Run(0.1f);
        Assert.False(stage.Player.killed);
        Assert.Equal(120, Maths.ToEuler(stage.Player.hmdTransform.Rotation).Y, 0.1f);
    }

    [Fact]
    public void Each_match_counts_its_own_falls()
    {
        LevelSettings.difficulty = LevelSettings.Difficulty.Easy;
        stage.World.Scenes.Register("Next", static () =>
            World.Current.Create("Rules").Add<TimeManager>().Object.Add<InputManager>().Object.Add<EntityManager>());
        for (int match = 0; match < 2; match++)
        {
            stage.Player.Kill(null, DamageTypes.Falling);
            Assert.Equal(1, stage.Player.falls);
            stage.World.Scenes.Load("Next");
            stage.Run(0.1f);
        }
    }

    [Fact]
    public void Who_fell_stays_where_there_is_something_to_see()
    {
        LevelSettings.difficulty = LevelSettings.Difficulty.Normal;
        var ending = stage.World.Create("Ending").Add<EndGameSequenceController>();
        var threshold = new GameObject("Fall") { LocalPosition = new Vector3(0, -40, 0) };
        threshold.Add<FallingThreshold>().onThresholdEnter.Add(() => ending.Play(GameManager.GameCompleteCondition.PlayerFell, null));
        threshold.Enter();
        stage.Player.StartPlayerWithVelocity(new Vector3(0, -140, 0));
        stage.Run(1);
        Assert.True(stage.Player.killed);
        Assert.InRange(stage.Player.Position.Y, -43, -40);
    }

    [Fact]
    public void Who_has_won_is_not_lost_while_he_comes_to_rest()
    {
        LevelSettings.difficulty = LevelSettings.Difficulty.Normal;
        var threshold = new GameObject("Fall") { LocalPosition = new Vector3(0, -5, 0) };
        threshold.Add<FallingThreshold>();
        threshold.Enter();
        stage.Player.StartPlayerWithVelocity(new Vector3(0, -60, 0));
        stage.World.Create("Ending").Add<EndGameSequenceController>().Play(GameManager.GameCompleteCondition.LevelComplete, null);
        stage.Run(2);
        Assert.True(stage.Player.Position.Y < -5);
        Assert.False(stage.Player.killed);
        stage.Player.Reset();
        stage.Run(0.1f);
        Assert.True(stage.Player.killed);
    }
}
