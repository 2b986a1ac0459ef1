namespace Vorax.Weapons;

/// <summary>What a <see cref="BurstController{TGun}"/> needs of its gun.</summary>
public interface IChargedGun
{
    bool isCharging { get; }

    void StartCharge();

    void ReleaseCharge();
}
