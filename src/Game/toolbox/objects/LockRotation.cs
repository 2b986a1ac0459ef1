namespace Vorax.Toolbox;

/// <summary>Keeps an object from turning, whatever its parent does.</summary>
public sealed class LockRotation : Component
{
    private Quaternion initialRotation;

    protected override void OnStart() => initialRotation = Rotation;

    protected override void OnPhysicsStep() => Rotation = initialRotation;
}
