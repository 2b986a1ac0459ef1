namespace Vorax.Multiplayer;

/// <summary>For those who build the game: a key that hurts every player a little.</summary>
public sealed class MultiplayerTestingScript : Component
{
    private const Control Key = Control.F6;

    protected override void OnFrame()
    {
        if (!World.Devices[Key].Pressed || EntityManager.Instance is not { } registry)
            return;
        foreach (var player in registry.players)
            player.Damage(null, DamageTypes.Other, 1);
    }
}
