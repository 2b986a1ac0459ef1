namespace Vorax.Weapons;

/// <summary>Goes off after a while, and warns shortly before.</summary>
public class TimedGrenade : Grenade
{
    private const float nearDetonationTime = 1;

    /// <summary>What the animation shows.</summary>
    protected const int Calm = 0;
    protected const int Warning = 1;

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

    protected override void OnFrame()
    {
        base.OnFrame();
        if (detonated)
            return;
        left -= Clock.DeltaTime;
        if (!hasWarned && left <= nearDetonationTime)
        {
            hasWarned = true;
            animator?.SetInteger(AnimatorHashes.State, Warning);
        }
        if (left <= 0)
            Detonate(false);
    }
}
