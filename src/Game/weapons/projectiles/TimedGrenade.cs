namespace Vorax.Weapons;

/// <summary>Goes off after a while, and warns shortly before.</summary>
public class TimedGrenade : Grenade
{
    private const float nearDetonationTime = 1;

    /// <summary>Steps of what it does, and what the animation shows.</summary>
    protected const byte Calm = 0;
    protected const byte Warning = 1;

    /// <summary>Seconds from the throw.</summary>
    public float timer = 5;

    private float left;
    private bool hasWarned;

    public override void Initialize()
    {
        left = timer;
        hasWarned = false;
        base.Initialize();
        if (timer <= 0)
            Detonate(false);
    }

    protected override void Show(Activity last, float age)
    {
        base.Show(last, age);
        if (activity.Step != last.Step)
            animator?.SetInteger(AnimatorHashes.State, activity.Step);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (detonated)
            return;
        left -= Clock.DeltaTime;
        if (!hasWarned && left <= nearDetonationTime)
        {
            hasWarned = true;
            Next(Warning);
        }
        if (left <= 0)
            Detonate(false);
    }
}
