namespace Vorax.Places;

/// <summary>Tells when something of the chosen layers comes into its trigger.</summary>
public sealed class TriggerObject : Component
{
    public int layerMask;
    public readonly AuthoredEvent onTriggerEnter = new();

    protected override void OnTriggerEnter(Collider mine, Collider other)
    {
        if (layerMask.Contains(other))
            onTriggerEnter.Raise();
    }
}
