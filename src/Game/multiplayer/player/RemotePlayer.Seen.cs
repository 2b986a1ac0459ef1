namespace Vorax.Multiplayer;

// On clients: what they see of his health.
public sealed partial class RemotePlayer
{
    /// <summary>Seconds from the server's word that he is back to the first of his own places there, on a long way.</summary>
    private const double LongestNews = 0.5;

    /// <summary>Metres that nobody flies from one frame to the next.</summary>
    private const float Leap = 15;

    /// <summary>Others hear him burst as whatever bursts in a fight.</summary>
    private const string EndSound = "Enemy_Play_Small_Enemy_Destroy";

    /// <summary>Seen where he falls.</summary>
    public Template? burst;

    /// <summary>Shown while nothing can hurt him.</summary>
    public GameObject? shell;

    private Vector3 fellAtPlace;
    private double hiddenUntil;
    private bool wasSeen;

    private void ReadRecord(NetworkedPlayerData record)
    {
        healthMax = record.healthMax;
        if (health != record.health)
            health = record.health;
        lifeCycleState = record.lifeCycleState;
        invulnerable = record.isInvulnerable;
        bool isOut = record.playerState.Value == GrapplePlayer.PlayerState.Disabled;
        if (isOut)
            hiddenUntil = Clock.UnscaledTime + LongestNews;
        // He flies on as he falls, also after the server's word that he is back. A leap is his return, which on a bad line is seen before it.
        bool hasLeapt = isDown && Vector3.Distance(Position, fellAtPlace) >= Leap;
        if (!hasLeapt)
            fellAtPlace = Position;
        // Until then he would be seen where he fell.
        bool falls = isOut || (isDown && !hasLeapt && Clock.UnscaledTime < hiddenUntil);
        if (falls != isDown)
            ShowDown(falls);
        wasSeen = true;
        shell?.SetActive(invulnerable && !isDown && !isAside && !avatar.IsOwned);
        if (avatar.IsOwned && EntityManager.Instance?.player.OrNone() is { } rig)
            ShowOnRig(rig);
    }

    private void ShowDown(bool falls)
    {
        isDown = falls;
        // Whoever comes while he is down has missed his end.
        if (!falls || !wasSeen)
            return;
        var end = SimplePool.Spawn(burst, Position, Rotation);
        // His own rig has a sound for that.
        if (!avatar.IsOwned)
            World.Sound.Post(EndSound, end ?? Object);
    }

    private void ShowOnRig(GrapplePlayer rig)
    {
        float seen = rig.healthMax * normalizedHealth;
        if (rig.health != seen)
            rig.health = seen;
        rig.invulnerable = invulnerable;
    }
}
