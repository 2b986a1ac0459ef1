namespace Vorax.UI;

/// <summary>Tells each time that the player sinks below its height. What follows is up to whoever listens.</summary>
public sealed class TutorialFallingThreshold : Component
{
    public string fallingSound = "";
    public readonly AuthoredEvent onThresholdEnter = new();

    private bool playerWasBelowThreshold;

    public static GrapplePlayer? player => EntityManager.Instance?.player.OrNone();

    protected override void OnFrame()
    {
        bool isBelow = player is { } fallen && fallen.Position.Y <= Position.Y;
        if (isBelow && !playerWasBelowThreshold)
        {
            if (fallingSound != "")
                World.Sound.Post(fallingSound, Object);
            onThresholdEnter.Raise();
        }
        playerWasBelowThreshold = isBelow;
    }
}
