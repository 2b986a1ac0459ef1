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
    public readonly AuthoredEvent onThresholdEnter = new();

    /// <summary>The player is lost at this height, whatever lies beside the threshold's trigger.</summary>
    public float thresholdBoundsTopPostion { get; private set; }

    public GrapplePlayer? player => EntityManager.Instance?.player.OrNone();

    protected override void OnCreate()
    {
        thresholdBoundsTopPostion = Position.Y;
        if (Get<BoxCollider>() is { } box)
            thresholdBoundsTopPostion += box.Size.Y + box.Center.Y;
    }

    protected override void OnFrame()
    {
        if (player is not { isAlive: true, immuneToFallThreshold: false } fallen || fallen.Position.Y > thresholdBoundsTopPostion)
            return;
        // The fastest are already below the ground.
        fallen.Position = fallen.Position with { Y = thresholdBoundsTopPostion };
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
