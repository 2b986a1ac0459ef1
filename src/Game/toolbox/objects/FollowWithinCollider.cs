namespace Vorax.Toolbox;

/// <summary>Keeps its object as near to another as a boundary allows.</summary>
public sealed class FollowWithinCollider : Component
{
    public GameObject? transformToFollow;
    public Collider? colliderBoundary;

    protected override void OnFrame()
    {
        if (transformToFollow.Exists() && colliderBoundary.Exists())
            Object.Position = colliderBoundary.ClosestPoint(transformToFollow.Position);
    }
}
