namespace Vorax.Bosses.Maw.Claw;

public sealed class Spin(MawBossTentacleClaw owner) : BaseClawState(owner)
{
    public override void Execute()
    {
        if (owner.meshTransform is { } mesh)
            mesh.LocalRotation *= Maths.Euler(0, owner.spinSpeed * owner.Clock.DeltaTime, 0);
    }
}
