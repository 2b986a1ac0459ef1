namespace Vorax.Tests;

public sealed class GiantsGroundTests : IDisposable
{
    private readonly MatchWorld match = new(new LevelData { gameMode = GameManager.GameMode.Freeroam });
    private readonly GiantsGround bowl = new() { box = new Bounds(Vector3.Zero, new Vector3(300)) };
    private readonly GrappleEnemy giant;

    public GiantsGroundTests()
    {
        match.Spawner.ground = bowl;
        giant = SimplePool.Spawn(MatchWorld.Enemy).Get<GrappleEnemy>()!;
        (giant.healthMax, giant.health) = (1000, 1000);
        bowl.giant = giant;
    }

    public void Dispose() => match.Dispose();

    [Theory]
    [InlineData(149, false, true, true)]
    [InlineData(170, false, false, true)]
    [InlineData(170, true, true, true)]
    [InlineData(260, true, false, false)]
    public void Who_is_in_the_bowl_or_shoots_from_its_rim_is_hunted(float distance, bool hasShot, bool isHunted, bool hurts)
    {
        var player = Somebody.Add(match.World, new Vector3(0, -500, distance));
        if (hasShot)
            giant.Damage(player, DamageTypes.Projectile, 1);
        Assert.Equal(isHunted, bowl.Holds(player));
        player.Damage(giant, DamageTypes.Melee, 1);
        Assert.Equal(isHunted ? 90 : 100, player.health);
        float before = giant.health;
        giant.Damage(player, DamageTypes.Projectile, 1);
        Assert.Equal(hurts, giant.health < before);
    }

    [Fact]
    public void A_company_hurts_him_as_fast_as_its_best_fighter()
    {
        var best = Somebody.Add(match.World, Vector3.Zero);
        var others = Enumerable.Range(0, 3).Select(_ => Somebody.Add(match.World, Vector3.Zero)).ToArray();
        // Long enough for all to be known.
        Fight(20);
        float before = giant.health;
        Fight(20);
        Assert.Equal(40, before - giant.health, tolerance: 2);

        void Fight(int seconds)
        {
            for (int i = 0; i < seconds; i++)
            {
                giant.Damage(best, DamageTypes.Projectile, 2);
                foreach (var other in others)
                    giant.Damage(other, DamageTypes.Projectile, 1);
                match.Run(1);
            }
        }
    }

    [Fact]
    public void Nobody_fells_him_faster_than_he_lets_them()
    {
        giant.Object.Add<HarmLimit>().inTenSeconds = 5;
        bowl.giant = giant;
        var fighters = Enumerable.Range(0, 3).Select(_ => Somebody.Add(match.World, Vector3.Zero)).ToArray();
        for (int i = 0; i < 40; i++)
        {
            foreach (var fighter in fighters)
                giant.Damage(fighter, DamageTypes.Projectile, 2);
            match.Run(1);
        }
        Assert.InRange(1000 - giant.health, 18, 28);
    }

    [Fact]
    public void What_armour_swallows_weighs_nothing()
    {
        var (fighter, fool) = (Somebody.Add(match.World, Vector3.Zero), Somebody.Add(match.World, Vector3.Zero));
        giant.invulnerable = true;
        for (int i = 0; i < 20; i++)
            giant.Damage(fool, DamageTypes.Projectile, 1);
        giant.invulnerable = false;
        giant.Damage(fighter, DamageTypes.Projectile, 1);
        Assert.Equal(999, giant.health);
    }
}
