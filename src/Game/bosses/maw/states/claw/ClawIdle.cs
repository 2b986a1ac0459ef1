namespace Vorax.Bosses;

public sealed class ClawIdle(MawBossTentacleClaw owner) : BaseClawState(owner);
