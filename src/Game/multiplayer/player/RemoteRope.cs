namespace Vorax.Multiplayer;

/// <summary>
/// The rope of a player's hand, as others see it. Where it holds something that moves it names that, and follows it on every screen.
/// The player's object carries two of them, the left hand's first.
/// </summary>
public sealed partial class RemoteRope : NetworkComponent
{
    /// <summary>Metres by which the end may be elsewhere before that is told.</summary>
    private const float Tolerance = 0.2f;

    /// <summary>As large as anything that can be held is.</summary>
    private const float FarthestOffset = 400;

    /// <summary>A hook is out: it flies or holds.</summary>
    public readonly Synced<bool> isActive;

    /// <summary>What it holds, if that moves and has a name; none otherwise.</summary>
    public readonly Synced<NetworkReference> hookPointIdentity;

    /// <summary>Where on it, in its own measures.</summary>
    public readonly Synced<Vector3> attachOffset;

    public RemoteRope()
    {
        isActive = SyncFromOwner<bool>(static isActive => isActive);
        hookPointIdentity = SyncFromOwner<NetworkReference>(KeepInReach);
        attachOffset = SyncFromOwner<Vector3>(static offset => offset.Length() > FarthestOffset ? Vector3.Zero : offset);
    }

    /// <summary>The hand's record.</summary>
    public NetworkedHandData hand { get; internal set; } = null!;

    /// <summary>Where the rope ends, as this peer shows it.</summary>
    public Vector3 hookPosition => hookPointIdentity.Value.Target is { } moving ? moving.Object.TransformPoint(attachOffset) : hand.hookPosition;

    internal void CopyFrom(PlayerHand hand)
    {
        var hook = hand.activeGrappleGun?.hook;
        isActive.Set(hook is not null);
        if (hook is null)
        {
            hookPointIdentity.Set(default);
            return;
        }
        var moving = hook.bitten?.GetInParents<NetworkIdentity>() is { IsSpawned: true } identity ? identity : null;
        bool isNew = hookPointIdentity.Value != moving;
        hookPointIdentity.Set(moving);
        if (moving is not null && (isNew || IsOff(moving.Object.TransformPoint(attachOffset), hook.Position)))
            attachOffset.Set(moving.Object.InverseTransformPoint(hook.Position));
        if (isNew || (moving is null && IsOff(this.hand.hookPosition, hook.Position)))
            this.hand.hookPosition.Set(hook.Position);
    }

    private static bool IsOff(Vector3 told, Vector3 place) => Vector3.DistanceSquared(told, place) > Tolerance * Tolerance;

    private NetworkReference KeepInReach(NetworkReference name) =>
        name.Target is { } target && Get<NetworkedPlayer>() is { } player && player.CanReach(target.Position) ? name : default;
}
