namespace Vorax.Engine;

public sealed partial class NetworkIdentity
{
    internal NetworkPose? Pose { get; private set; }

    /// <summary>False when a fault has moved the object to where there is nothing.</summary>
    internal bool HasSoundPose =>
        float.IsFinite(Position.X + Position.Y + Position.Z) && float.IsFinite(Rotation.X + Rotation.Y + Rotation.Z + Rotation.W);
}
