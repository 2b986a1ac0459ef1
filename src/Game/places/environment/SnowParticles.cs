namespace Vorax.Places;

/// <summary>Keeps the snow falling where the player is about to be.</summary>
public sealed class SnowParticles : Component
{
    /// <summary>Frames of 72 a second by which it runs ahead.</summary>
    private const float Lead = 20 / 72f;

    /// <summary>The player, unless another one is set.</summary>
    public GameObject? playerTransform;

    private Vector3? playerPositionLastFrame;

    protected override void OnLateFrame()
    {
        if ((playerTransform ?? EntityManager.Instance?.player?.Object).OrNone() is not { } player || Clock.DeltaTime <= 0)
            return;
        var way = player.Position - (playerPositionLastFrame ?? player.Position);
        Position = player.Position + way * (Lead / Clock.DeltaTime);
        playerPositionLastFrame = player.Position;
    }
}
