namespace Vorax.Campaign;

/// <summary>Something that explodes, thrown by a player or an enemy.</summary>
public class Grenade : GrappleEnemy, IWeapon;
