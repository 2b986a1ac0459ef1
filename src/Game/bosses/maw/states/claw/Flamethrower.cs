namespace Vorax.Bosses.Maw.Claw;

public sealed class Flamethrower(MawBossTentacleClaw owner) : BaseClawState(owner)
{
    public override void Enter()
    {
        owner.flamethrowerParticles?.Play();
        Post("Boss_Maw_Flamethrower_Begin");
    }

    public override void Exit()
    {
        owner.flamethrowerParticles?.Stop();
        Post("Boss_Maw_Flamethrower_End");
    }
}
