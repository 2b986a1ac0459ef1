namespace Vorax.Player;

/// <summary>Lets the music know whether the player hangs on a rope.</summary>
public sealed class PlayerHookedCombatState : Component
{
    public GrapplePlayer player = null!;

    protected override void OnStart()
    {
        Tell(false);
        player.OnHookChanged += Tell;
    }

    protected override void OnDestroy() => player.OnHookChanged -= Tell;

    private void Tell(bool isHooked) => World.Sound.SetState("Combat", isHooked ? "Normal" : "Unhooked");
}
