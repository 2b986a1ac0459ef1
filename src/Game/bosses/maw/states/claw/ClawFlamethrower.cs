namespace Vorax.Bosses;

public sealed class ClawFlamethrower(MawBossTentacleClaw owner) : BaseClawState(owner)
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
