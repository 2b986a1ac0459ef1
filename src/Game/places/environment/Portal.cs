namespace Vorax.Places;

/// <summary>Whoever flies into it comes out of another place, as far beside that as he was beside this, and as fast.</summary>
public sealed class Portal : Component
{
    /// <summary>Layers of the bodies that it takes.</summary>
    public int portalLayerMask;
    public GameObject portalExitTransform = null!;

    protected override void OnTriggerEnter(Collider mine, Collider other)
    {
        // He has more colliders than that of his body, and would be taken again by each.
        if (other.Body is not { } body || other.Object != body.Object || !portalLayerMask.Contains(body.Object))
            return;
        Log.Info("Teleporting " + other.Object.Name);
        // A rope would pull him all the way back.
        body.Object.Get<GrapplePlayer>()?.ReleaseGrapples();
        body.Object.Position += portalExitTransform.Position - Position;
    }
}
