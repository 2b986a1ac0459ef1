namespace Vorax.Enemies;

// What it does, and since when.
public partial class GrappleEnemy
{
    /// <summary>Seconds after which nobody tells of what has happened: a lost message on a long way comes sooner.</summary>
    private const float LongestNews = 0.5f;

    /// <summary>Set by <see cref="Do"/> and <see cref="Next"/> where it is decided, elsewhere by the network.</summary>
    public Activity activity { get; private set; } = new() { What = Activities.AtRest };

    /// <summary>Whom that is about.</summary>
    public PlayerEntity? activityTarget { get; private set; }

    /// <summary>Begins anew with each activity, and falls alike on all machines: only for what clients compute, too.</summary>
    protected internal Rng dice { get; } = new(0);

    /// <summary>What all should know before it happens. Who neither aims nor fires flies.</summary>
    public virtual AttackSteps warning => activity.What == Activities.Attacks ? (AttackSteps)activity.Step : AttackSteps.Flies;

    /// <summary>Begins something else.</summary>
    protected void Do(byte what, PlayerEntity? target = null)
    {
        if (!MayBegin)
            return;
        // Whoever foretells a death must know how it looks.
        int seed = what is Activities.Dead or Activities.KnockedBack ? activity.Seed + 1 : World.Random.Range(0, int.MaxValue);
        Change(new Activity(what, 0, TimeManager.moment, NameOf(target), seed), target);
    }

    /// <summary>The same for those who never throw any: they leave the chance of all others alone.</summary>
    protected void DoWithoutDice(byte what, PlayerEntity? target)
    {
        if (MayBegin)
            Change(new Activity(what, 0, TimeManager.moment, NameOf(target), Seed: 0), target);
    }

    /// <summary>The same goes on: a wait has ended by what happened, not by time.</summary>
    internal void Next(byte step)
    {
        if (IsDecidedHere && step != activity.Step)
            Change(activity with { Step = step, Start = TimeManager.moment }, activityTarget);
    }

    /// <summary>Where others decide: it does that now.</summary>
    public void SeeActivity(Activity seen, PlayerEntity? target) => Change(seen, target);

    /// <summary>
    /// Looks, warnings and sounds of <see cref="activity"/>, in every world. What lasts is set to its age; what sounds once is left out
    /// when that is long past.
    /// </summary>
    /// <param name="last">What it did before: its looks end now.</param>
    /// <param name="age">Seconds since it began.</param>
    protected virtual void Show(Activity last, float age) { }

    /// <summary>The moment that this machine shows of it: see <see cref="TimeManager.moment"/>.</summary>
    protected double shownMoment => Get<NetworkPose>() is { IsMover: false, ShownTime: > 0 } pose ? pose.ShownTime : TimeManager.moment;

    /// <summary>A sound that tells of something new: nobody hears it who comes later.</summary>
    /// <param name="age">Of what it tells, in seconds.</param>
    protected void PostNews(string soundEvent, float age)
    {
        if (IsNews(age))
            World.Sound.Post(soundEvent, Object);
    }

    protected static bool IsNews(float age) => age < LongestNews;

    // What follows an end would be the last that others hear.
    private bool MayBegin => IsDecidedHere && lifeCycleState != LifeCycleState.Inactive;

    private void Change(Activity next, PlayerEntity? target)
    {
        var last = activity;
        activity = next;
        activityTarget = target;
        if (next.Seed != last.Seed || next.What != last.What)
            dice.Seed(next.Seed);
        Show(last, (float)(TimeManager.moment - next.Start));
    }

    // Others hear of its end, not of what follows from that.
    private void EndShow()
    {
        var last = activity;
        activity = new() { What = Activities.AtRest };
        Show(last, 0);
        activity = last;
    }

    private void ForgetActivity()
    {
        activity = new() { What = Activities.AtRest };
        activityTarget = null;
    }

    private NetworkReference NameOf(PlayerEntity? entity) =>
        World.Network is null ? default : entity.OrNone()?.identity;
}
