namespace Vorax.Multiplayer;

/// <summary>
/// Whoever flies into it comes out at its exit, as far beside that as he was beside this and as fast as he was, on the way that the exit
/// looks.
/// </summary>
public sealed class WarpPortal : Component
{
    /// <summary>Layers of the bodies that it takes.</summary>
    public int layerMask;

    /// <summary>Off: they keep the way that they flew.</summary>
    public bool redirectVelocityToExitForward = true;
    public GameObject exitTransform = null!;

    public event Action<Body>? OnPortalEntered;

    protected override void OnTriggerEnter(Collider mine, Collider other)
    {
        // He has more colliders than that of his body, and would be taken again by each.
        if (other.Body is not { } body || other.Object != body.Object || !layerMask.Contains(body.Object))
            return;
        Log.Info("Teleporting " + other.Object.Name);
        var player = body.Object.Get<GrapplePlayer>();
        // A dash would turn back to its prey from there.
        player?.StopBlink();
        var velocity = redirectVelocityToExitForward ? exitTransform.Forward * body.Velocity.Length() : body.Velocity;
        if (player is not null)
        {
            player.ReleaseGrapples();
            player.StopAimingZips();
            player.LookInDirection(exitTransform.Forward);
            if (redirectVelocityToExitForward)
                player.TurnVelocityBeforeMenu(exitTransform.Forward);
        }
        body.Object.Position = exitTransform.Position + Vector3.Transform(body.Object.Position - Position, exitTransform.Rotation);
        body.Velocity = velocity;
        OnPortalEntered?.Invoke(body);
    }
}
