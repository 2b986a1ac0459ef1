namespace Vorax.Enemies;

/// <summary>Circles until it may home in.</summary>
public sealed class VoraxingMissileState(VoraxMissile missile, VoraxMonitor? voraxMonitor) : VoraxingState(missile, voraxMonitor, missile.Chase);
