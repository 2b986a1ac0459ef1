namespace Vorax.Weapons;

// What sets it off near a player. On a server he is elsewhere: then counts where he truly was, and where he saw it.
public partial class Grenade
{
    private Touch? fuse;

    protected static Threats? ThreatsToPlayers => EntityManager.Instance?.threats;

    /// <summary>Call it in each frame in which players may set it off.</summary>
    /// <param name="reach">Metres from it to a player.</param>
    /// <returns>None where its own colliders tell.</returns>
    protected Touch? KeepFuse(float reach)
    {
        if (ThreatsToPlayers is not { } threats || Get<NetworkIdentity>() is not { IsSpawned: true } identity)
            return null;
        double now = World.Network!.Time;
        if (fuse is null)
        {
            fuse = new Touch(identity, Vector3.Zero, reach, GoOffNear) { by = this, from = now };
            threats.Add(fuse);
        }
        fuse.until = now;
        return fuse;
    }

    // It has flown on since he met it.
    private void GoOffNear(PlayerBody whom)
    {
        if (!isAlive || fuse is null || detonated)
            return;
        if (Get<NetworkIdentity>()?.PlaceAt(fuse.met) is { } there)
            Position = there.Position;
        blastMoment = fuse.met;
        Detonate(true);
    }
}
