/*
 * Overrides nothing, so the claw does only what BaseClawState does.
 */
namespace Vorax.Campaign.AI.States.MawBoss.Claw;

public sealed class Idle(MawBossTentacleClaw owner) : BaseClawState(owner);
