namespace Vorax.Bosses.Maw.Claw;

public sealed class Idle(MawBossTentacleClaw owner) : BaseClawState(owner);
