using Vorax.Content.Bosses;

namespace Vorax.Tests;

public class DiscoDiskTests
{
    [Fact]
    public void A_disk_bounces_off_the_player_instead_of_flying_through_him()
    {
        using var stage = new TestStage();
        TestArena.SetLayers(stage.World);
        var player = stage.Player;
        var place = player.Position;
        var disk = SimplePool.Spawn(DiscoShots.Disk, place + new Vector3(0, 0, 150), Maths.LookRotation(-Vector3.UnitZ)).Get<DiscoDiskProjectile>()!;
        disk.target = player;
        float health = player.health;
        stage.RunUntil(() =>
        {
            player.StopPlayerImmediate();
            player.Position = place;
            return player.health < health;
        });
        Assert.True(player.health < health);
        stage.Run(0.3f);
        Assert.InRange(disk.Position.Z - place.Z, 3, 20);
    }
}
