namespace Vorax.Weapons;

/// <summary>
/// A cloud of fire that grows, stays and shrinks. What it does to those inside is the affair of the parts below it, such as
/// <see cref="DamageEntitiesInRange"/>.
/// </summary>
public sealed class LastingDamageExplosion : Component
{
    public float maxScale = 15;

    /// <summary>Share of the full size, from 0 to 1 of the time that it takes.</summary>
    public Curve growthAnimationCurve = Curve.EaseInOut(0, 0, 1, 1);
    public float growthTime = 0.8f;
    public float remainTime = 5;
    public Curve decayAnimationCurve = Curve.EaseInOut(0, 1, 1, 0);
    public float decayTime = 1.2f;

    private readonly IEnumerable<Wait> course;

    public LastingDamageExplosion() => course = Burn();

    protected override void OnEnable()
    {
        Object.LocalScale = Vector3.Zero;
        StartRoutine(course);
    }

    protected override void OnFrame()
    {
        if (IMatch.Now is { isComplete: true })
            SimplePool.Despawn(Object);
    }

    private IEnumerable<Wait> Burn()
    {
        for (float time = 0; time < growthTime; time += TimeManager.deltaTime)
        {
            Scale(growthAnimationCurve.Evaluate(time / growthTime));
            yield return Wait.Frame;
        }
        Scale(1);
        yield return Wait.Seconds(remainTime);
        for (float time = 0; time < decayTime; time += TimeManager.deltaTime)
        {
            Scale(decayAnimationCurve.Evaluate(time / decayTime));
            yield return Wait.Frame;
        }
        Scale(0);
        SimplePool.Despawn(Object);
    }

    private void Scale(float share) => Object.LocalScale = new Vector3(share * maxScale);
}
