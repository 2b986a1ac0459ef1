namespace Vorax.Enemies;

/// <summary>Chases, glows while it takes aim, and dashes straight ahead.</summary>
public abstract class DashingEnemy : EnemyAI
{
    private const float ColorPriority = 1;

    // All have the same three states.
    private const byte Chases = 0;
    private const byte Anticipates = 1;
    private const byte Dashes = 2;

    // Each makes its own as it is created.
    protected IState chase = null!;
    protected IState anticipate = null!;
    protected IState dash = null!;

    public override AttackSteps warning => activity.What == Anticipates ? AttackSteps.Aims : AttackSteps.Flies;

    /// <summary>What it does, or did last.</summary>
    protected byte state { get; private set; }

    public override void Play()
    {
        base.Play();
        Chase();
    }

    /// <summary>Begins anew with whom it finds now.</summary>
    public void Chase()
    {
        ChooseAnew();
        Begin(chase, Chases);
    }

    public void Anticipate()
    {
        KeepHunting();
        Begin(anticipate, Anticipates);
    }

    protected void Dash() => Begin(dash, Dashes);

    private void Begin(IState next, byte what)
    {
        state = what;
        ChangeAIState(next, what, target);
    }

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
