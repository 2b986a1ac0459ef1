namespace Vorax.Places;

/// <summary>Always turned towards the player.</summary>
public sealed class Billboard : Component
{
    /// <summary>Not quite half a turn, so that what is drawn on both sides never lies in one plane.</summary>
    private const float FlippedTurn = -179;

    /// <summary>Shows him its back.</summary>
    public bool flipFacing;

    protected override void OnFrame()
    {
        if (EntityManager.Instance?.player.OrNone() is not { } player)
            return;
        Object.LookAt(player.Position);
        if (flipFacing)
            Rotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitY, FlippedTurn * Maths.DegreesToRadians);
    }
}
