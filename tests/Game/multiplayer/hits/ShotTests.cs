namespace Vorax.Tests;

public sealed class ShotTests
{
    private static readonly Way Bullet = new(10, 11, Vector3.Zero, new Vector3(0, 0, 500));

    [Theory]
    [InlineData(0, 7, 9000)]
    [InlineData(1, 0, -1097850079)]
    public void A_bullet_has_the_same_name_everywhere(double time, uint owner, int expected) => Assert.Equal(expected, ShotAt(time, owner).bulletHash);

    [Fact]
    public void Two_ways_meet_only_in_the_time_that_they_share()
    {
        var crossing = new Way(10.1, 10.3, new Vector3(-10, 0, 100), new Vector3(10, 0, 100));
        Assert.Equal(0, Bullet.Nearest(crossing), 0.01f);
        Assert.Equal(10, Bullet.Nearest(crossing.Earlier(0.1)), 0.5f);
        Assert.Equal(float.PositiveInfinity, Bullet.Nearest(crossing.Earlier(-5)));
        Assert.Equal(10.5, Bullet.MomentAt(new Vector3(3, 4, 250), out float beside), 1e-6);
        Assert.Equal(5, beside);
    }

    [Fact]
    public void Two_hands_fire_as_fast_as_their_pistols_and_no_faster()
    {
        var log = new ShotLog();
        int kept = 0;
        for (double time = 100; time < 110; time += 0.01)
            kept += log.Add(ShotAt(time, 3), Bullet with { Start = time, End = time + 1 }, time, roundTrip: 0.1) ? 1 : 0;
        Assert.InRange(kept, 125, 135);
    }

    [Theory]
    [InlineData(0.1, 0, false)]
    [InlineData(0.04, 0, true)]
    [InlineData(-0.25, 0.1, true)]
    [InlineData(-0.3, 0.1, false)]
    public void A_shot_comes_when_it_can_have_come(double ahead, double roundTrip, bool isKept) =>
        Assert.Equal(isKept, new ShotLog().Add(ShotAt(100 + ahead, 3), Bullet, 100, roundTrip));

    [Fact]
    public void A_bullet_hits_once()
    {
        var log = new ShotLog();
        var shot = ShotAt(10, 3);
        log.Add(shot, Bullet, 10, 0);
        Assert.Null(log.Take(shot.HitHash(6), 5, now: 10.5));
        Assert.Null(log.Take(shot.HitHash(5), 5, now: 12.5));
        Assert.Equal(shot, log.Take(shot.HitHash(5), 5, now: 10.5)?.Data);
        Assert.Null(log.Take(shot.HitHash(5), 5, now: 10.5));
    }

    [Fact]
    public void Whoever_taps_his_trigger_burns_nobody_longer()
    {
        var gun = new GunInHand();
        float burnt = 0;
        for (double time = 10; time < 20; time += 0.02)
        {
            float charge = gun.BeginBeam(time, claimed: 1);
            burnt += Math.Min(charge, 0.01f);
            gun.EndBeam(time + 0.01, charge - 0.01f);
        }
        // What it held at first, and what it gathers in ten seconds.
        Assert.InRange(burnt, 0, 5);
        Assert.Equal(0.5f, new GunInHand().BeginBeam(10, claimed: 0.5f));
        Assert.Equal(2, Enumerable.Range(0, 14).Count(i => gun.MayThrow(30 + i * 0.1, cooldown: 0.75f)));
    }

    [Fact]
    public void A_swarm_has_as_many_bolts_as_were_gathered_and_the_pistols_shoot_on()
    {
        var log = new ShotLog();
        log.Grant(5, 100, 100, 0);
        var swarm = Enumerable.Range(1, 20).Count(i => log.Add(ShotAt(100 + i * 1e-6, 3), Bullet, 100, 0));
        Assert.Equal(5 + 2, swarm);
        Assert.False(log.Add(ShotAt(100.05, 3), Bullet, 100.05, 0));
        Assert.True(log.Add(ShotAt(100.2, 3), Bullet, 100.2, 0));
    }

    [Fact]
    public void Nobody_releases_more_than_his_gun_has_gathered()
    {
        var gun = new GunInHand();
        Assert.Equal(0.5f, gun.Release(10, claimed: 0.5f, secondsToCharge: 2));
        float released = 0;
        for (double time = 10.25; time <= 20; time += 0.25)
            released += gun.Release(time, claimed: 1, secondsToCharge: 2);
        Assert.InRange(released, 4.9f, 5.1f);
        Assert.Equal(0, gun.Release(15, claimed: 1, secondsToCharge: 2));
        Assert.Equal(0, gun.Release(30, claimed: -1, secondsToCharge: 2));
    }

    private static BulletProjectileData ShotAt(double time, uint owner) =>
        new(new NetworkReference(owner), time, 0, Vector3.Zero, Quaternion.Identity, 500, Vector3.Zero, 1);
}
