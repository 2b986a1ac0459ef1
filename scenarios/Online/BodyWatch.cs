namespace Vorax.Scenarios;

/// <summary>
/// Compares the heads, hands and ropes that players see of each other with the true ones: of the moment that is shown, and for a rope of
/// what it holds on the same screen.
/// </summary>
internal sealed class BodyWatch
{
    /// <summary>Seconds within which a hook may have been where a rope is shown to end.</summary>
    private const double LatestNews = 0.6;

    private readonly List<Known> players = [];
    private readonly Samples bodies;
    private readonly Samples ropes;

    /// <param name="bodies">Takes how far heads and hands are from the true ones.</param>
    /// <param name="ropes">The same for the ends of ropes.</param>
    public BodyWatch(Bench bench, Samples bodies, Samples ropes)
    {
        (this.bodies, this.ropes) = (bodies, ropes);
        foreach (var client in bench.Clients)
        {
            using var turn = client.World.Enter();
            var registry = EntityManager.Instance!;
            players.Add(new Known(client.World, registry.player!, registry.localMultiplayerAvatar!.Identity!.NetId, registry.networkedPlayer!.Identity!.NetId));
        }
    }

    public double FastestSpeed { get; private set; }

    public void Look(double now)
    {
        foreach (var player in players)
        {
            player.Note(now);
            FastestSpeed = Math.Max(FastestSpeed, player.Rig.speed);
        }
        foreach (var viewer in players)
        {
            foreach (var other in players)
            {
                if (other != viewer)
                    Compare(viewer.World.Network!, other, now);
            }
        }
    }

    private void Compare(NetworkManager shown, Known other, double now)
    {
        if (shown.Find(other.Avatar) is not { } body || shown.Find(other.Record)?.Get<NetworkedPlayerData>() is not { } record)
            return;
        var limbs = body.Get<AvatarLimbs>()!;
        double time = body.Get<NetworkPose>()!.ShownTime;
        Compare(limbs.headTransform, other.Head, time);
        Compare(limbs.leftHandTransform, other.LeftHand, time);
        Compare(limbs.rightHandTransform, other.RightHand, time);
        for (int side = 0; side < 2; side++)
        {
            var hand = (InputManager.Hand)side;
            if (record.GetHandData(hand).isHooked && record.GetRope(hand).shownEnd is { } end)
                ropes.Add(other.Hooks.Where(hook => hook.Hand == hand && now - hook.At < LatestNews).Select(hook => Vector3.Distance(hook.On(shown), end)).DefaultIfEmpty(999).Min());
        }
    }

    private void Compare(GameObject limb, FlownPath truth, double time)
    {
        if (truth.At(time) is { } place)
            bodies.Add(Vector3.Distance(limb.Position, place));
    }

    private sealed record Known(World World, GrapplePlayer Rig, uint Avatar, uint Record)
    {
        public FlownPath Head { get; } = new();
        public FlownPath LeftHand { get; } = new();
        public FlownPath RightHand { get; } = new();
        public List<HookPlace> Hooks { get; } = [];

        public void Note(double now)
        {
            double time = World.Network!.Time;
            Head.Add(time, Rig.hmdTransform.Position);
            Note(InputManager.Hand.LeftHand, Rig.handLeft, LeftHand, time, now);
            Note(InputManager.Hand.RightHand, Rig.handRight, RightHand, time, now);
            Hooks.RemoveAll(hook => now - hook.At > LatestNews);
        }

        private void Note(InputManager.Hand side, PlayerHand hand, FlownPath path, double time, double now)
        {
            // A pull on the rope is his own affair.
            path.Add(time, hand.Position - (hand.activeGrappleGun?.drawnBack ?? Vector3.Zero));
            if (hand.activeGrappleGun?.hook is not { bitten: { } bitten } hook)
                return;
            var mover = bitten.GetInParents<NetworkIdentity>();
            Hooks.Add(new HookPlace(side, now, mover?.NetId ?? 0, mover?.Object.InverseTransformPoint(hook.Position) ?? hook.Position));
        }
    }

    private sealed record HookPlace(InputManager.Hand Hand, double At, uint Mover, Vector3 Place)
    {
        public Vector3 On(NetworkManager shown) => shown.Find(Mover) is { } mover ? mover.Object.TransformPoint(Place) : Place;
    }
}
