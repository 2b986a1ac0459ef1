namespace Vorax.Player;

/// <summary>Nothing special.</summary>
public sealed class DefaultPlayerState(GrapplePlayer player) : BasePlayerState(player);
