namespace Vorax.Engine;

// A short tail behind each particle, worked out backwards from its flight.
public sealed partial class ParticleSystem
{
    /// <summary>Points of one tail.</summary>
    public const int TrailPoints = 7;

    /// <summary>Seconds that a tail reaches back; 0 for none.</summary>
    public float TrailTime { get; set; }

    /// <summary>Width of a tail at the particle, as a share of its size.</summary>
    public float TrailWidth { get; set; } = 0.6f;

    /// <summary>Colour along a tail, from the particle (0) to its end (1).</summary>
    public ColorGradient? TrailColors { get; set; }

    /// <summary>When set, every particle takes one of the two by chance.</summary>
    public ColorGradient? OtherTrailColors { get; set; }

    /// <summary>Writes <see cref="TrailPoints"/> points behind one particle.</summary>
    public void WriteTrail(int index, Span<RibbonPoint> into)
    {
        ref readonly var particle = ref particles[index];
        float reach = Math.Min(TrailTime, particle.Age);
        var acceleration = Gravity - particle.Velocity * Drag;
        var colors = particle.Character < 0.5f ? TrailColors : OtherTrailColors ?? TrailColors;
        var own = ColorOf(particle);
        for (int i = 0; i < TrailPoints; i++)
        {
            float share = i / (TrailPoints - 1f);
            var color = colors?.Evaluate(share) ?? own.WithAlpha(1 - share);
            float back = reach * share;
            var place = particle.Position - particle.Velocity * back + acceleration * (back * back / 2);
            into[i] = new RibbonPoint
            {
                Position = FollowsObject ? Object.TransformPoint(place) : place,
                Width = particle.Size * TrailWidth * (1 - share),
                Color = color.WithAlpha(color.A * own.A),
            };
        }
    }
}
