namespace Vorax.Campaign;

/// <summary>Nothing special.</summary>
public sealed class DefaultPlayerState(GrapplePlayer player) : BasePlayerState(player);
