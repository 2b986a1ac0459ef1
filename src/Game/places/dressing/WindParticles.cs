namespace Vorax.Places;

/// <summary>Makes the streaks of air around a body denser and longer as it gets faster.</summary>
public sealed class WindParticles : Component
{
    private const float SpeedOfFullRate = 50;

    /// <summary>Share of the length by metres a second.</summary>
    public Curve lengthScaleMagnitudeCurve = Curve.Linear(0, 0, 5, 1);
    public float lengthScaleMultiplier = 1;

    /// <summary>Particles a metre at rest and at full speed.</summary>
    public (float x, float y) rateOverDistanceRange = (7, 30);

    private readonly List<ParticleSystem> systems = [];
    private Body? body;

    protected override void OnCreate()
    {
        body = Object.GetInParents<Body>(includeInactive: true);
        Object.GetAllInChildren(systems, includeInactive: true);
    }

    protected override void OnLateFrame()
    {
        if (body is null)
            return;
        float speed = body.Velocity.Length();
        float strength = lengthScaleMagnitudeCurve.Evaluate(speed);
        float rate = Maths.Lerp(rateOverDistanceRange.x, rateOverDistanceRange.y, speed * strength / SpeedOfFullRate);
        foreach (var system in systems)
        {
            system.RatePerMetre = rate;
            system.LengthFactor = speed * strength * lengthScaleMultiplier;
        }
    }
}
