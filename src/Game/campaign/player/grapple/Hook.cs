using System.Numerics;
using Vorax.Campaign.Weapons;
using Vorax.Engine;

namespace Vorax.Campaign;

/// <summary>
/// One shot of a grapple gun: flies until it bites or has gone too far, rides along with what it bit, and is thrown away
/// when the gun lets go.
/// </summary>
public sealed class Hook : Component
{
    private const float PullPerTension = 5;
    private const float PullWithoutTension = 0.5f;
    private const float PullForce = 2500;

    /// <summary>The head that is seen; the rope is drawn to it.</summary>
    public GameObject hookRendererTransform = null!;
    public float maxDistance = 100;

    private GameObject? attachedTransform;
    private Vector3 attachedTransformOffset;
    private bool missed;
    private Vector3 startPos;

    public event Action? OnAttach;

    /// <summary>The hook flew past its reach.</summary>
    public event Action? OnMiss;

    public event Action? OnDetach;

    public HookPoint? attachedHookPoint { get; set; }

    public GrappleGunBase grappleGun { get; set; } = null!;

    public bool attached { get; private set; }

    /// <summary>A zip's hook bites into anything.</summary>
    public bool zipping { get; set; }

    protected override void OnStart() => startPos = Position;

    protected override void OnFrame()
    {
        if (!attached && !missed && Vector3.Distance(startPos, Position) > maxDistance)
        {
            missed = true;
            StopFlying();
            OnMiss?.Invoke();
            return;
        }
        if (attachedTransform is not null && !IsStillThere(attachedTransform))
        {
            Unhook();
            return;
        }
        if (attachedHookPoint is not null)
            attachedHookPoint.isHighlightActive = true;
        Follow();
    }

    protected override void OnPhysicsStep()
    {
        Follow();
        if (attachedHookPoint?.physicsResponseRigidbody is { } body)
            body.PushAt(PullOnPoint(), Position);
    }

    // What was bitten may go back to its pool and come to life elsewhere; the player must not be dragged there.
    private static bool IsStillThere(GameObject bitten) => bitten.Exists() && bitten.Active;

    private Vector3 PullOnPoint()
    {
        var direction = Maths.NormalizeSafely(grappleGun.Position - Position);
        return direction * ((grappleGun.ropeTension * PullPerTension + PullWithoutTension) * Clock.PhysicsDelta * PullForce);
    }

    /// <summary>Moves to where the bitten thing has carried it.</summary>
    public void Follow()
    {
        if (attachedTransform is null)
            return;
        Position = attachedTransform.TransformPoint(attachedTransformOffset);
        if (attachedHookPoint?.meshParent is { } mesh)
            hookRendererTransform.Position = mesh.TransformPoint(attachedTransformOffset);
    }

    protected override void OnContactEnter(in Contact contact)
    {
        if (BitesInto(contact.OtherObject))
            Attach(contact.Point, contact.OtherObject);
    }

    protected override void OnTriggerEnter(Collider mine, Collider other)
    {
        var touched = other.Body?.Object ?? other.Object;
        if (BitesInto(touched))
            Attach(Position, touched);
    }

    private bool BitesInto(GameObject touched) =>
        zipping || Layers.Has(grappleGun.grappleGunData.grappleLayerMask, touched.Layer);

    /// <summary>Bites. Only the first time counts.</summary>
    public void Attach(Vector3 attachPoint, GameObject hookPointTransform)
    {
        if (attached)
            return;
        attached = true;
        StopFlying();
        Position = attachPoint;
        attachedTransform = hookPointTransform;
        attachedTransformOffset = hookPointTransform.InverseTransformPoint(attachPoint);
        attachedHookPoint = hookPointTransform.Get<HookPoint>();
        attachedHookPoint?.onHookPointDisable.Add(DropOff);
        attachedHookPoint?.Hook(grappleGun);
        // Whoever heard of it may have disabled the point, and the hook fell off again.
        if (attached)
            OnAttach?.Invoke();
    }

    private void StopFlying()
    {
        Get<Body>()?.Destroy();
        Get<Collider>()?.Destroy();
    }

    private void DropOff()
    {
        if (attached)
            Unhook();
    }

    public void Unhook()
    {
        if (attachedHookPoint is { } point)
        {
            attachedHookPoint = null;
            point.onHookPointDisable.Remove(DropOff);
            point.Unhook(grappleGun);
        }
        attachedTransform = null;
        attached = false;
        zipping = false;
        OnDetach?.Invoke();
        Object.Destroy();
    }

    protected override void OnDestroy() => attachedHookPoint?.onHookPointDisable.Remove(DropOff);
}
