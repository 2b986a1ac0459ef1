/*
 * Hands the registered player's object to the volume on the same object and follows later changes
 * through the registry's two events, from start until destruction.
 */
namespace Vorax.Places;

/// <summary>Lets the volume around the arena watch the player, whoever that is.</summary>
public sealed class ArenaBounds : Component
{
    private TriggerVolume? triggerVolume;

    protected override void OnCreate() => triggerVolume = Get<TriggerVolume>();

    protected override void OnStart()
    {
        if (EntityManager.Instance is not { } registry)
            return;
        // A player registered before this start raises no event here any more, so he is taken over
        // directly.
        triggerVolume?.TrackTransform(registry.player?.Object);
        registry.OnPlayerRegistered += Instance_OnPlayerRegistered;
        registry.OnPlayerUnregistered += Instance_OnPlayerUnregistered;
    }

    protected override void OnDestroy()
    {
        if (EntityManager.Instance is not { } registry)
            return;
        // Undoes the start: the volume lets go of the player, and the registry no longer holds or
        // calls this component.
        triggerVolume?.UntrackTransform(registry.player?.Object);
        registry.OnPlayerRegistered -= Instance_OnPlayerRegistered;
        registry.OnPlayerUnregistered -= Instance_OnPlayerUnregistered;
    }

    private void Instance_OnPlayerRegistered(GrapplePlayer player) => triggerVolume?.TrackTransform(player.Object);

    private void Instance_OnPlayerUnregistered(GrapplePlayer player) => triggerVolume?.UntrackTransform(player.Object);
}
