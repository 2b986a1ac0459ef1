namespace Vorax.Tests;

public sealed class StuntTests : IDisposable
{
    private readonly MenuStand stand = new();
    private readonly MultiKillStunt multiKill = new();
    private readonly StuntManager stunts;

    public StuntTests()
    {
        stand.BeginMatch();
        stunts = stand.World.Create("Stunts").Add<StuntManager>();
        stunts.stunts = [multiKill, new IcarusStunt()];
        stunts.stuntsEnabled = true;
    }

    public void Dispose() => stand.Dispose();

    private void Kill<T>(int count, float secondsBetween) where T : GrappleEnemy, new()
    {
        for (int i = 0; i < count; i++)
        {
            EntityManager.Instance!.ReportKill(null, stand.World.Create("Prey").Add<T>(), DamageTypes.Projectile);
            stand.RunSeconds(secondsBetween);
        }
    }

    /// <summary>A burst counts once, for what it was in the end.</summary>
    [Theory]
    [InlineData(4, 0.2f, 0, 0)]
    [InlineData(5, 0.2f, 1, 500)]
    [InlineData(5, 0.55f, 0, 0)]
    [InlineData(8, 0.2f, 1, 2000)]
    [InlineData(12, 0.2f, 1, 2500)]
    public void Kills_in_quick_succession_are_one_feat(int kills, float secondsBetween, int count, int score)
    {
        Kill<GrappleEnemy>(kills, secondsBetween);
        stand.RunSeconds(0.6f);
        var report = stunts.GetStuntsReport().multiKill!;
        Assert.Equal((count, score), (report.count, report.score));
    }

    [Fact]
    public void Who_is_brought_back_after_a_fall_has_not_jumped()
    {
        var jump = new LongJumpStunt { distance = 100 };
        stunts.stuntsEnabled = false;
        stunts.stunts = [jump];
        stand.Player.Position = new Vector3(0, 200, 90);
        stunts.stuntsEnabled = true;
        stand.Run(2);
        SpawnManager.Instance!.playerRespawnFallbackTransform = stand.World.Create("Home");
        SpawnManager.Instance.playerRespawnFallbackTransform.Position = new Vector3(0, 200, -90);
        stand.Player.BringBack();
        stand.Run(2);
        Assert.Equal(0, jump.report.count);
    }

    [Fact]
    public void Who_comes_out_of_another_gate_has_not_jumped()
    {
        var jump = new LongJumpStunt { distance = 100 };
        stunts.stuntsEnabled = false;
        stunts.stunts = [jump];
        stunts.stuntsEnabled = true;
        stand.Run(2);
        stand.Player.Position += new Vector3(0, 200, 500);
        stand.Run(2);
        Assert.Equal(0, jump.report.count);
    }

    [Fact]
    public void Streams_and_shots_are_no_prey()
    {
        Kill<Grenade>(3, 0.05f);
        Kill<Weakpoint>(3, 0.05f);
        Kill<VoraxUnit>(3, 0.05f);
        stand.RunSeconds(0.6f);
        Assert.Equal(0, stunts.GetStuntsReport().count);
    }

    [Fact]
    public void A_burst_right_after_another_is_dropped()
    {
        Kill<GrappleEnemy>(5, 0.1f);
        stand.RunSeconds(1);
        Kill<GrappleEnemy>(5, 0.1f);
        stand.RunSeconds(4);
        Assert.Equal(1, stunts.GetStuntsReport().count);
    }

    /// <summary>What a finished match kept stays as it was.</summary>
    [Fact]
    public void Each_match_has_a_report_of_its_own()
    {
        Kill<GrappleEnemy>(5, 0.1f);
        stand.RunSeconds(0.6f);
        var kept = stunts.GetStuntsReport();
        stunts.stuntsEnabled = false;
        stunts.stuntsEnabled = true;
        Assert.Equal(1, kept.count);
        Assert.Equal(0, stunts.GetStuntsReport().count);
    }
}
