namespace Vorax.Campaign;

/// <summary>Measures how far the player flies between two holds.</summary>
public abstract class JumpStunt : StuntBase
{
    /// <summary>Metres that nobody flies from one frame to the next: he was carried there, as by a gate.</summary>
    private const float Leap = 50;

    public float distance = 50;

    private Vector3 lastControlledPosition;
    private Vector3 lastPosition;
    private bool jumpTriggered;
    private GrapplePlayer? heard;

    protected Vector3 jumpDistance { get; private set; }

    protected abstract bool IsFarEnough { get; }

    public override void Enter()
    {
        BeginJump();
        heard = player;
        if (heard is null)
            return;
        heard.OnPlayerStart += BeginJump;
        heard.OnRespawn += BeginJump;
    }

    public override void Exit()
    {
        if (heard is null)
            return;
        heard.OnPlayerStart -= BeginJump;
        heard.OnRespawn -= BeginJump;
    }

    // Who begins with a zip, or is put somewhere else, holds no rope yet: his jump begins where he is now.
    private void BeginJump()
    {
        lastControlledPosition = lastPosition = player?.Position ?? lastControlledPosition;
        jumpDistance = Vector3.Zero;
        jumpTriggered = false;
    }

    public override void Execute()
    {
        if (!gameActive || player is not { } rig)
            return;
        var way = rig.Position - lastPosition;
        lastPosition = rig.Position;
        if (way.LengthSquared() > Leap * Leap)
            lastControlledPosition += way;
        if (rig.isHooked || rig.environmentContacts.Count > 0)
        {
            lastControlledPosition = rig.Position;
            jumpTriggered = false;
        }
        else if (!jumpTriggered)
        {
            jumpDistance = rig.Position - lastControlledPosition;
        }
        if (IsFarEnough)
            TriggerStunt();
    }

    public override void TriggerStunt()
    {
        base.TriggerStunt();
        jumpTriggered = true;
        jumpDistance = Vector3.Zero;
    }
}
