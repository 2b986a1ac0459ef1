namespace Vorax.Entities;

// One's own player, and everybody else's.
public sealed partial class EntityManager
{
    public event Action<GrapplePlayer>? OnPlayerRegistered;

    public event Action<GrapplePlayer>? OnPlayerUnregistered;

    public event Action<NetworkedPlayer>? OnNetworkedPlayerRegistered;

    public event Action<NetworkedPlayer>? OnNetworkedPlayerUnregistered;

    /// <summary>This machine's own rig; none on a server.</summary>
    public GrapplePlayer? player { get; private set; }

    /// <summary>All whom enemies hunt, one's own rig among them. For reading.</summary>
    public List<PlayerBody> players { get; } = [];

    /// <summary>On a server: what may strike them. None where their own bodies feel it.</summary>
    public Threats? threats { get; set; }

    /// <summary>The records of all who are online, in the order in which they came. For reading.</summary>
    public List<NetworkedPlayer> networkedPlayers { get; } = [];

    /// <summary>What others see of this client's own player.</summary>
    public PlayerAvatar? localMultiplayerAvatar { get; set; }

    /// <summary>This client's own player among the networked ones; none on a server.</summary>
    public NetworkedPlayer? networkedPlayer
    {
        get
        {
            foreach (var candidate in networkedPlayers)
            {
                if (candidate is { IsClient: true, IsOwned: true })
                    return candidate;
            }
            return null;
        }
    }

    /// <summary>A second rig is refused while one is registered.</summary>
    public void RegisterPlayer(GrapplePlayer? rig)
    {
        if (rig is null || player is not null)
            return;
        player = rig;
        RegisterBody(rig);
        OnPlayerRegistered?.Invoke(rig);
    }

    public void UnregisterPlayer(GrapplePlayer? rig)
    {
        if (rig is null || player != rig)
            return;
        player = null;
        UnregisterBody(rig);
        OnPlayerUnregistered?.Invoke(rig);
    }

    public PlayerBody? FindNearestPlayer(Vector3 place, Ground? huntedOn = null)
    {
        PlayerBody? nearest = null;
        float least = float.PositiveInfinity;
        foreach (var candidate in players)
        {
            float distance = Vector3.DistanceSquared(candidate.Position, place);
            if (distance >= least || huntedOn?.MayBeHunted(candidate) == false)
                continue;
            least = distance;
            nearest = candidate;
        }
        return nearest;
    }

    /// <summary>Whether somebody is a player; nobody is where there is none.</summary>
    public bool IsPlayer(PlayerEntity? who) => who is PlayerBody || who == player;

    public void RegisterBody(PlayerBody body) => AddOnce(players, body);

    public void UnregisterBody(PlayerBody body) => players.Remove(body);

    public void RegisterNetworkedPlayer(NetworkedPlayer joining)
    {
        if (AddOnce(networkedPlayers, joining))
            OnNetworkedPlayerRegistered?.Invoke(joining);
    }

    /// <summary>Announced in any case: one that left before it was set up counts too.</summary>
    public void UnregisterNetworkedPlayer(NetworkedPlayer leaving)
    {
        networkedPlayers.Remove(leaving);
        OnNetworkedPlayerUnregistered?.Invoke(leaving);
    }
}
