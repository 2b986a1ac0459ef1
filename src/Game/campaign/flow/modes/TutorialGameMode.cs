namespace Vorax.Campaign;

/// <summary>Has no rules of its own: no clock and nothing that ends the match.</summary>
public sealed class TutorialGameMode(GameManager owner) : BaseGameMode(owner);
