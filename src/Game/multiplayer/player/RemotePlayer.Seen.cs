namespace Vorax.Multiplayer;

// On clients: what they see of his health.
public sealed partial class RemotePlayer
{
    /// <summary>Seen where he falls.</summary>
    public Template? burst;

    /// <summary>Shown while nothing can hurt him.</summary>
    public GameObject? shell;

    private void ReadRecord(NetworkedPlayerData record)
    {
        healthMax = record.healthMax;
        if (health != record.health)
            health = record.health;
        lifeCycleState = record.lifeCycleState;
        invulnerable = record.isInvulnerable;
        shell?.SetActive(invulnerable && !isAside && !avatar.IsOwned);
        bool falls = record.playerState.Value == GrapplePlayer.PlayerState.Disabled;
        if (falls != isDown)
            ShowDown(falls);
        if (avatar.IsOwned && EntityManager.Instance?.player.OrNone() is { } rig)
            ShowOnRig(rig);
    }

    private void ShowDown(bool falls)
    {
        isDown = falls;
        if (falls)
            SimplePool.Spawn(burst, Position, Rotation);
    }

    private void ShowOnRig(GrapplePlayer rig)
    {
        float seen = rig.healthMax * normalizedHealth;
        if (rig.health != seen)
            rig.health = seen;
        rig.invulnerable = invulnerable;
    }
}
