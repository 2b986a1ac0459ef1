namespace Vorax.Enemies;

/// <summary>Stands in the air, follows its prey with its barrel and shoots in bursts for as long as it lives.</summary>
public sealed class Sharpshooter : EnemyAI
{
    private Aim aim = null!;

    protected override void OnCreate()
    {
        base.OnCreate();
        aim = new Aim(this);
    }

    public override void Play()
    {
        base.Play();
        ChangeAIState(aim, Activities.Attacks);
        rangedAttackController?.BeginFiring();
    }
}
