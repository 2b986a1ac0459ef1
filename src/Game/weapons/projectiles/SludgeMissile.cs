namespace Vorax.Weapons;

/// <summary>Bursts into ink that blinds the player.</summary>
public sealed class SludgeMissile : Missile
{
    public override void Detonate(bool earnPoints)
    {
        if (player is { } rig && Vector3.Distance(rig.Position, Position) <= range)
            rig.Blind();
        base.Detonate(earnPoints);
    }
}
