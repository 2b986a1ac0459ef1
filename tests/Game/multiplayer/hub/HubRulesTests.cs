using Vorax.Content.Enemies;

namespace Vorax.Tests;

public sealed class HubRulesTests : IDisposable
{
    private readonly MatchWorld match = new(new LevelData { gameMode = GameManager.GameMode.Freeroam });

    public void Dispose() => match.Dispose();

    [Fact]
    public void The_weak_and_near_are_hunted_first_and_nobody_behind_a_wall()
    {
        match.Spawner.ground = new HubGround { box = new Bounds(Vector3.Zero, new Vector3(600)) };
        var hunter = SimplePool.Spawn(MatchWorld.Enemy).Get<GrappleEnemy>()!;
        Assert.Null(hunter.prey);
        var strong = Add(new Vector3(0, 0, 80), health: 100);
        Assert.Equal(strong, hunter.prey);
        var weak = Add(new Vector3(0, 0, -120), health: 50);
        Add(new Vector3(50, 0, 0), health: 10);
        Add(new Vector3(0, 200, 0), health: 1);
        var wall = match.World.Create("Wall");
        wall.Layer = Layers.Environment;
        wall.Position = new Vector3(25, 0, 0);
        wall.Add<BoxCollider>().Size = new Vector3(1, 20, 20);
        match.Run(0.1f);
        Assert.Equal(weak, hunter.ground!.ChoosePrey(hunter));
        match.Spawner.spawnBounds = new Bounds(new Vector3(0, 0, 80), new Vector3(10));
        Assert.Equal(strong, hunter.ground.ChoosePrey(hunter));
    }

    [Fact]
    public void Hunters_leave_somebody_to_others_who_has_many_after_him()
    {
        match.Spawner.ground = new HubGround { box = new Bounds(Vector3.Zero, new Vector3(600)) };
        var near = Add(new Vector3(0, 0, 20), health: 100);
        var far = Add(new Vector3(0, 0, -60), health: 100);
        var safe = Add(new Vector3(5, 0, 0), health: 100);
        safe.invulnerable = true;
        var hunters = new List<GrappleEnemy>();
        for (int i = 0; i < 12; i++)
            hunters.Add(SimplePool.Spawn(GruntTemplates.Grunt).Get<GrappleEnemy>()!);
        Assert.InRange(hunters.Count(hunter => hunter.target == near), 7, 9);
        Assert.InRange(hunters.Count(hunter => hunter.target == far), 3, 5);
    }

    [Fact]
    public void Nobody_is_hunted_for_life()
    {
        match.Spawner.ground = new HubGround { box = new Bounds(Vector3.Zero, new Vector3(400)) };
        var near = Add(new Vector3(0, 0, 10), health: 50);
        var far = Add(new Vector3(0, 0, -110), health: 100);
        var ram = SimplePool.Spawn(RamTemplate.Template).Get<RamEnemy>()!;
        match.Run(1.5f);
        Assert.Equal(near, ram.target);
        near.invulnerable = true;
        match.Run(0.6f);
        Assert.Equal(far, ram.target);
        far.Position = new Vector3(0, 0, -1000);
        match.Run(0.6f);
        Assert.Null(ram.target);
        match.Run(8);
        Assert.True(ram.ground!.Holds(near) && ram.ground.box.Contains(ram.Position));
        near.invulnerable = false;
        match.Run(0.6f);
        Assert.Equal(near, ram.target);
    }

    [Fact]
    public void Whoever_shoots_in_from_outside_is_hunted_but_not_followed_far()
    {
        var ground = new HubGround { box = new Bounds(Vector3.Zero, new Vector3(100)), pursuit = 120 };
        match.Spawner.ground = ground;
        var hunter = SimplePool.Spawn(MatchWorld.Enemy).Get<GrappleEnemy>()!;
        (hunter.healthMax, hunter.health) = (10, 10);
        var sniper = Add(new Vector3(150, 0, 0), health: 100);
        Assert.Null(hunter.prey);
        hunter.Damage(sniper, DamageTypes.Projectile, 1);
        Assert.Equal(sniper, hunter.prey);
        Assert.True(ground.LetsFollow(new Vector3(119, 0, 0), sniper.Position));
        Assert.False(ground.LetsFollow(new Vector3(121, 0, 0), sniper.Position));
        Assert.True(ground.LetsFollow(new Vector3(121, 0, 0), Vector3.Zero));
    }

    [Fact]
    public void A_room_far_from_the_middle_shrinks_about_itself()
    {
        var ground = new HubGround { box = new Bounds(new Vector3(300, 140, -100), new Vector3(100, 80, 100)) };
        for (int i = 0; i < 50; i++)
            Assert.True(new Bounds(ground.box.Center, ground.box.Size * 0.71f).Contains(ground.GetNearbyPoint(Vector3.Zero, 50, 0.7f)));
    }

    [Fact]
    public void Who_dies_comes_back_on_the_same_ground_and_in_nobody_else()
    {
        var grounds = match.Match.Object.Add<HubGrounds>();
        var far = new Vector3(300, 0, 0);
        grounds.all.Add(new HubGround { returnPlaces = [new Pose(Vector3.Zero, Quaternion.Identity)] });
        grounds.all.Add(new HubGround { middle = far, returnPlaces = [new Pose(far, Quaternion.Identity), new Pose(far + new Vector3(0, 20, 0), Quaternion.Identity)] });
        var fallen = Add(new Vector3(260, -100, 0), health: 1);
        Add(far + new Vector3(1, 0, 0), health: 100);
        for (int i = 0; i < 10; i++)
            Assert.Equal(far + new Vector3(0, 20, 0), grounds.ChooseReturn(grounds.At(fallen.Position), fallen)?.Position);
    }

    [Fact]
    public void Where_all_fight_one_comes_back_far_from_the_others_and_never_side_by_side()
    {
        var grounds = match.Match.Object.Add<HubGrounds>();
        Vector3[] places = [Vector3.Zero, new(200, 0, 0), new(210, 0, 0), new(-150, 0, 0)];
        grounds.all.Add(new HubGround { isBattleground = true, returnPlaces = [.. places.Select(static place => new Pose(place, Quaternion.Identity))] });
        var (one, two) = (Add(Vector3.Zero, health: 1), Add(Vector3.Zero, health: 1));
        Add(Vector3.Zero, health: 100);
        var first = grounds.ChooseReturn(grounds.all[0], one)!.Value.Position;
        var second = grounds.ChooseReturn(grounds.all[0], two)!.Value.Position;
        Assert.True(first.X >= 200, $"{first}");
        Assert.Equal(places[3], second);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    public void Nobody_is_put_where_somebody_is_however_many_come_at_once(int returnPlaces)
    {
        const int Players = 8;
        var grounds = match.Match.Object.Add<HubGrounds>();
        grounds.all.Add(new HubGround { returnPlaces = [.. Enumerable.Repeat(new Pose(Vector3.Zero, Quaternion.Identity), returnPlaces)] });
        foreach (float place in (float[])[0, 9])
            match.World.Create("Start").Add<PlayerStartPoint>().Position = new Vector3(place, 0, 0);
        var wall = match.World.Create("Wall");
        wall.Layer = Layers.Environment;
        wall.Position = new Vector3(0, 0, -4);
        wall.Add<BoxCollider>().Size = new Vector3(60, 20, 1);
        match.Run(0.1f);
        Add(Vector3.Zero, health: 100);
        Assert.Equal(9, PlayerStartPoint.TakeNext()!.Position.X);
        var fallen = Enumerable.Range(0, Players).Select(_ => Add(new Vector3(0, 0, 300), health: 1)).ToList();
        Vector3[] places = [Vector3.Zero, .. fallen.Select(player => grounds.ChooseReturn(grounds.all[0], player)!.Value.Position)];
        for (int i = 0; i < places.Length; i++)
        {
            Assert.True(places[i].Z > -4, "behind the wall");
            Assert.All(places[..i], place => Assert.True(Vector3.Distance(place, places[i]) >= 2, $"{place} and {places[i]}"));
        }
    }

    [Theory]
    [InlineData(GameManager.GameMode.Freeroam, false, 90, 100)]
    [InlineData(GameManager.GameMode.Deathmatch, false, 90, 75)]
    [InlineData(GameManager.GameMode.Deathmatch, true, 90, 75)]
    public void Enemies_hurt_players_everywhere_and_players_where_they_fight(GameManager.GameMode mode, bool byHisShot, float afterEnemy, float afterPlayer)
    {
        match.Match.SetGameMode(mode);
        var enemy = SimplePool.Spawn(MatchWorld.Enemy).Get<GrappleEnemy>()!;
        var (first, second, other) = (Add(Vector3.Zero, 100), Add(Vector3.Zero, 100), Add(Vector3.Zero, 100));
        first.Damage(enemy, DamageTypes.Projectile, 1);
        if (byHisShot)
            enemy.SetOwner(other);
        second.Damage(byHisShot ? enemy : other, DamageTypes.Projectile, 1);
        Assert.Equal((afterEnemy, afterPlayer), (first.health, second.health));
        enemy.healthMax = 2;
        enemy.health = 2;
        enemy.Damage(other, DamageTypes.Projectile, 1);
        Assert.Equal(1, enemy.health);
    }

    private Somebody Add(Vector3 place, float health) => Somebody.Add(match.World, place, health);
}
