namespace Vorax.Content.Bosses;

/// <summary>A joint of the dancer. It follows the angles that a pose asks for, as a heavy limb does.</summary>
internal sealed class DiscoJoint(GameObject bone)
{
    /// <summary>Share of the way that is left after a second.</summary>
    private const float Left = 0.0006f;

    private Vector3 angles;

    public void Bend(Vector3 goal, float seconds)
    {
        angles = Maths.Ease(angles, goal, Left, seconds);
        bone.LocalRotation = Maths.Euler(angles);
    }
}
