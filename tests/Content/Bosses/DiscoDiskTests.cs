using Vorax.Content.Bosses;

namespace Vorax.Tests;

public class DiscoDiskTests
{
    [Theory]
    [InlineData(150)]
    [InlineData(20)]
    public void A_disk_strikes_the_player_and_bounces_off_him(float fromAfar)
    {
        using var stage = new TestStage();
        TestArena.SetLayers(stage.World);
        var player = stage.Player;
        var place = player.Position;
        var disk = SimplePool.Spawn(DiscoShots.Disk, place + new Vector3(0, 0, fromAfar), Maths.LookRotation(-Vector3.UnitZ)).Get<DiscoDiskProjectile>()!;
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
