namespace Vorax.Player;

// The rig lives on through all scenes; registry, match and everything else that it deals with are new in each.
public sealed partial class GrapplePlayer
{
    private EntityManager? heardRegistry;

    /// <summary>The rig has come into a new scene: what belongs to it turns to the new scene's managers now.</summary>
    public event Action? OnSceneBegun;

    private static GrapplePlayer? Living
    {
        get => World.Current.Shared<Place>().Rig.OrNone();
        set => World.Current.Shared<Place>().Rig = value;
    }

    /// <summary>Hands the rig over to the new scene, alive, unhurt and at rest, whatever the last one left of it.</summary>
    private void BeginScene(string scene)
    {
        RegisterSelf();
        ListenToRegistry();
        holders.Clear();
        StopBlink();
        EndBlinkAfterglow();
        Reset();
        webs = 0;
        SetPlayerState(PlayerState.Menu, releaseGrapples: false);
        OnSceneBegun?.Invoke();
    }

    private void ListenToRegistry()
    {
        if (EntityManager.Instance is not { } registry || registry == heardRegistry)
            return;
        heardRegistry = registry;
        registry.OnKillReported += EntityManager_OnKillReported;
    }

    private sealed class Place
    {
        public GrapplePlayer? Rig;
    }
}
