namespace Vorax.Weapons;

/// <summary>What a gun spawns, when its hits are to be credited to somebody.</summary>
public interface IWeapon
{
    void SetOwner(PlayerEntity? owner);
}
