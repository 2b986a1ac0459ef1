namespace Vorax.Places;

/// <summary>Under a level: whatever falls this far is lost.</summary>
public class FallingThreshold : Component
{
    /// <summary>The name is the sound event.</summary>
    public enum FallSoundEvents
    {
        Player_UI_Play_Water_Fall = 0,
        Player_UI_Play_Lava_Fall = 1,
        Player_UI_Play_Fall_Into_Sky = 2,
        Player_UI_Desert_Fall_Sand = 3,
        Player_UI_Electro_Arc_Floor_Fall = 4,
        Player_UI_Rig_Fall_No_Shark = 5,
    }

    /// <summary>What falls through the threshold's own trigger.</summary>
    public int layerMask = Layers.Mask(Layers.Enemy);
    public FallSoundEvents fallSound;

    /// <summary>Whoever is lower did not fall there: he is in a room of its own.</summary>
    public float deepest = float.NegativeInfinity;
    public readonly AuthoredEvent onThresholdEnter = new();

    /// <summary>Lost here, and brought back only once his server knows.</summary>
    private PlayerBody? waiting;

    /// <summary>The player is lost at this height, whatever lies beside the threshold's trigger.</summary>
    public float thresholdBoundsTopPostion { get; private set; }

    protected override void OnCreate()
    {
        thresholdBoundsTopPostion = Position.Y;
        if (Get<BoxCollider>() is { } box)
            thresholdBoundsTopPostion += box.Size.Y + box.Center.Y;
    }

    protected override void OnFrame()
    {
        var players = EntityManager.Instance?.players;
        for (int i = (players?.Count ?? 0) - 1; i >= 0; i--)
        {
            if (IsLost(players![i]))
                Lose(players[i]);
            else if (players[i] == waiting)
                waiting = null;
        }
    }

    private bool IsLost(PlayerBody body) =>
        body is { isAlive: true, immuneToFallThreshold: false } && body.Position.Y <= thresholdBoundsTopPostion && body.Position.Y > deepest;

    private void Lose(PlayerBody fallen)
    {
        // The fastest are already below the ground. A server goes by the middle of his body: all of it has to be lost.
        fallen.Position = fallen.Position with { Y = thresholdBoundsTopPostion - (IsDecidedHere ? 0 : GrapplePlayer.BodyHeight) };
        if (fallen == waiting)
            return;
        if (!IsDecidedHere)
            waiting = fallen;
        fallen.Kill(null, DamageTypes.Falling);
        // The sequence that shows these falls brings their sound.
        if (fallSound is not (FallSoundEvents.Player_UI_Play_Water_Fall or FallSoundEvents.Player_UI_Play_Fall_Into_Sky))
            World.Sound.Post(fallSound.ToString(), Object);
        onThresholdEnter.Raise();
    }

    protected override void OnTriggerEnter(Collider mine, Collider other)
    {
        if (!layerMask.Contains(other))
            return;
        if (other.Body?.Object.Get<PlayerEntity>() is { immuneToFallThreshold: false } fallen)
            fallen.Kill(null, DamageTypes.Falling);
        onThresholdEnter.Raise();
    }
}
