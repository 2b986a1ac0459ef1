namespace Vorax.UI;

/// <summary>One stage of a course.</summary>
public abstract class TutorialState
{
    /// <summary>Where the stage begins. None: wherever the player is.</summary>
    public GameObject? playerStartTransform;

    protected GrapplePlayer player { get; private set; } = null!;

    public virtual void SetActive(bool active, GrapplePlayer player)
    {
        this.player = player;
        if (active)
            ResetPlayer();
    }

    public virtual void ResetPlayer()
    {
        if (playerStartTransform is null)
            return;
        player.Object.SetPose(playerStartTransform.Position, playerStartTransform.Rotation);
        player.RecenterPlayer(resetPosition: false);
    }

    /// <summary>The same stage once more.</summary>
    public abstract void ResetState();
}
