namespace Vorax.Campaign;

/// <summary>A place where the player can begin.</summary>
public sealed class PlayerSpawn : Component
{
    public Vector3 position => Position;

    public Quaternion rotation => Rotation;

    public Vector3 eulerAngles => Maths.ToEuler(Rotation);
}
