namespace Vorax.Places;

/// <summary>A boost ring: whoever flies through it loses what would carry him aside, and gets a push.</summary>
public sealed class Accelerator : Component
{
    public int layerMask;
    public float accelerationForce;
    public PushKind forceMode = PushKind.Impulse;

    protected override void OnTriggerEnter(Collider mine, Collider other)
    {
        if (!Layers.Has(layerMask, other.Object.Layer) || other.Body is not { } body)
            return;
        var forward = Object.Forward;
        body.Velocity = forward * Vector3.Dot(body.Velocity, forward);
        body.Push(forward * accelerationForce, forceMode);
        World.Sound.Post("Play_Multiplayer_Circle_Boost", other.Object);
    }
}
