namespace Vorax.Campaign;

/// <summary>Measures how far the player flies between two holds.</summary>
public abstract class JumpStunt : StuntBase
{
    public float distance = 50;

    private Vector3 lastControlledPosition;
    private bool jumpTriggered;

    protected Vector3 jumpDistance { get; private set; }

    protected abstract bool IsFarEnough { get; }

    public override void Enter()
    {
        // Who begins with a zip holds no rope yet: his jump begins here, not at the middle of the world.
        lastControlledPosition = player?.Position ?? lastControlledPosition;
        jumpDistance = Vector3.Zero;
        jumpTriggered = false;
    }

    public override void Execute()
    {
        if (!gameActive || player is not { } rig)
            return;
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
