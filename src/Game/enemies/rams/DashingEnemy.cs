namespace Vorax.Enemies;

/// <summary>Chases, glows while it takes aim, and dashes straight ahead.</summary>
public abstract class DashingEnemy : EnemyAI
{
    private const float ColorPriority = 1;

    // What their states have in common.
    private const byte Anticipates = 1;
    private const byte Dashes = 2;

    public override AttackSteps warning => activity.What == Anticipates ? AttackSteps.Aims : AttackSteps.Flies;

    /// <summary>Begins anew with whom it finds now.</summary>
    public abstract void Chase();

    protected override void OnFrame()
    {
        base.OnFrame();
        // Whom it turns to then is warned anew.
        if (activity.What != Dashes && LetsGoOfPrey())
            Chase();
    }

    protected override void Show(Activity last, float age)
    {
        base.Show(last, age);
        switch (activity.What)
        {
            case Anticipates:
                rendererColorManager?.SetEmissionColorRed(ColorPriority);
                TriggerAnimation(AnimatorHashes.Anticipating);
                break;
            case Dashes:
                ShowDash(age);
                break;
            default:
                rendererColorManager?.SetEmissionColorDefault(ColorPriority);
                break;
        }
    }

    protected abstract void ShowDash(float age);
}
