namespace Vorax.Content.Weapons;

/// <summary>All guns that each hand holds, one of them drawn.</summary>
internal static class WeaponCatalogue
{
    public static readonly IReadOnlyList<HandWeapon> All =
    [
        PistolTemplate.Weapon, ChargeUpGunTemplate.Weapon, LaserGunTemplate.Weapon, LightningGunTemplate.Weapon,
        MissileLauncherTemplate.Weapon, GrenadeLauncherTemplate.Weapon, BlackHoleGunTemplate.Weapon,
        RailgunTemplate.Weapon,
    ];
}
