namespace Vorax.Places;

/// <summary>Flies after the head of its prey.</summary>
public sealed class FollowPlayer : FollowTarget
{
    protected override Vector3? Goal => Prey.Of(this)?.eyes.Position;
}
