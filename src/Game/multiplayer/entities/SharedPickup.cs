namespace Vorax.Multiplayer;

/// <summary>Shares a pickup: the server says who gets it, once, and it flies to him on every screen.</summary>
public sealed class SharedPickup : NetworkComponent
{
    private readonly Synced<NetworkReference> collector;
    private readonly Action<GameObject> tell;
    private readonly Action<GameObject> hear;

    /// <summary>On a client, in this life.</summary>
    private bool hasArrived;

    public SharedPickup()
    {
        collector = Sync<NetworkReference>((_, now) => FlyTo(now));
        tell = chosen => collector.Set(chosen.Get<NetworkIdentity>());
        hear = chosen =>
        {
            hasArrived = true;
            if (chosen == EntityManager.Instance?.player.OrNone()?.Object)
                World.Sound.Post("Player_UI_Play_Collect", chosen);
        };
    }

    /// <summary>The body that it flies to; none: it still waits.</summary>
    public NetworkReference chosen => collector;

    protected override void OnStartServer()
    {
        if (Get<Pickup>() is not { } pickup)
            return;
        pickup.onFollowBegin.Add(tell);
        // Somebody was near as it appeared.
        if (pickup.attractedTo is { } already)
            tell(already);
    }

    protected override void OnStopServer() => Get<Pickup>()?.onFollowBegin.Remove(tell);

    protected override void OnStartClient()
    {
        hasArrived = false;
        Get<Pickup>()?.onCollection.Add(hear);
    }

    protected override void OnStopClient()
    {
        if (Get<Pickup>() is not { } pickup)
            return;
        // The server's flight may end a moment before this one, or before this one has begun.
        if (!hasArrived && chosen.Target is { IsOwned: true } && EntityManager.Instance?.player.OrNone() is { } rig)
            pickup.onCollection.Raise(rig.Object);
        pickup.onCollection.Remove(hear);
    }

    private void FlyTo(NetworkReference who)
    {
        if (who.Target is not { } body || Get<Pickup>() is not { } pickup)
            return;
        if (body.IsOwned && EntityManager.Instance?.player.OrNone() is { } rig)
            pickup.AttractCollect(rig.Object, rig.hmdTransform);
        else
            pickup.AttractCollect(body.Object);
    }
}
