namespace Vorax;

/// <summary>Where a player is.</summary>
/// <param name="Destination">A name as <see cref="PlatformManager.GetDestinationAPIName"/> gives it.</param>
/// <param name="DeeplinkMessage">Whoever joins starts with it.</param>
public sealed record RichPresence(string Destination, bool IsJoinable, string DeeplinkMessage);
