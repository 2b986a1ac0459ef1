namespace Vorax.Places;

/// <summary>Holds the player back for as long as he is in it. Shooting it frees him.</summary>
public sealed class Web : GrappleEnemy
{
    private bool holdsPlayer;

    private static GrapplePlayer? Rig => EntityManager.Instance?.player.OrNone();

    /// <summary>Whether the player is caught in it.</summary>
    public bool webActive
    {
        get => holdsPlayer;
        set
        {
            if (holdsPlayer == value)
                return;
            holdsPlayer = value;
            if (Rig is { } caught)
                caught.webs = Math.Max(0, caught.webs + (value ? 1 : -1));
        }
    }

    protected override void OnTriggerEnter(Collider mine, Collider other)
    {
        if (IsPlayer(other))
            webActive = true;
    }

    protected override void OnTriggerExit(Collider mine, Collider other)
    {
        if (IsPlayer(other))
            webActive = false;
    }

    public override void Cleanup()
    {
        base.Cleanup();
        webActive = false;
    }

    private bool IsPlayer(Collider other) => Rig is { } rig && other.Body?.Object == rig.Object;
}
