namespace Vorax.Campaign;

/// <summary>Shows where somebody fell to who fell out of the level. The view is black at the end.</summary>
public abstract class FallingSequenceControllerBase : Component
{
    public abstract IEnumerator<Wait> DoSequence();

    /// <summary>Puts the player where this object stands, looking the way that it looks.</summary>
    protected void Receive(GrapplePlayer player)
    {
        player.Object.SetPose(Position, Rotation);
        player.RecenterPlayer(resetPosition: false);
    }
}
