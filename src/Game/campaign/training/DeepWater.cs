using Vorax.Engine;

namespace Vorax.Campaign;

/// <summary>Whoever falls below this object has fallen into the sea.</summary>
public sealed class DeepWater : Component
{
    public Template? splashPrefab;

    protected override void OnFrame()
    {
        if (EntityManager.Instance?.player.OrNone() is not { isAlive: true } player || player.Position.Y > Position.Y)
            return;
        SimplePool.Spawn(splashPrefab, player.Position with { Y = Position.Y }, System.Numerics.Quaternion.Identity);
        World.Sound.Post("Player_UI_Play_Water_Fall", player.Object);
        player.Kill(null, DamageTypes.Falling);
    }
}
