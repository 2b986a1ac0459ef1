namespace Vorax.Weapons;

/// <summary>Bursts into ink that blinds the player.</summary>
public sealed class SludgeMissile : Missile
{
    protected override void GoOff(bool earnPoints)
    {
        foreach (var player in EntityManager.Instance?.players ?? [])
        {
            if (Vector3.Distance(player.Position, Position) <= range)
                player.Blind();
        }
        base.GoOff(earnPoints);
    }
}
