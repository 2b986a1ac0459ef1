namespace Vorax.Engine;

/// <summary>Draws particles that feel forces towards its object, or drives them away.</summary>
public sealed class ParticleForce : Component
{
    /// <summary>Metres at which it ends.</summary>
    public float Range { get; set; } = 20;

    /// <summary>Metres a second squared at the middle; negative drives away.</summary>
    public float Pull { get; set; } = 30;

    public Vector3 At(Vector3 place)
    {
        var way = Position - place;
        float distance = way.Length();
        return distance <= 0 || distance >= Range ? Vector3.Zero : way * (Pull * (1 - distance / Range) / distance);
    }

    protected override void OnEnable() => World.Effects.Forces.Add(this);

    protected override void OnDisable() => World.Effects.Forces.Remove(this);
}
