/*
 * Turns the claw's mesh about its Y axis on each Execute, by the owner's clock.
 */
namespace Vorax.Toolbox;

public sealed class ClawSpin(MawBossTentacleClaw owner) : BaseClawState(owner)
{
    public override void Execute()
    {
        if (owner.meshTransform is { } mesh)
            mesh.LocalRotation *= Maths.Euler(0, owner.spinSpeed * owner.Clock.DeltaTime, 0);
    }
}
