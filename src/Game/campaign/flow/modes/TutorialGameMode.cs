namespace Vorax.Campaign.Game.GameModes;

/// <summary>Nothing runs out while somebody learns.</summary>
public sealed class TutorialGameMode(GameManager owner) : BaseGameMode(owner);
