namespace Vorax.UI;

/// <summary>Marks something that the player wants to find when it is out of his sight.</summary>
public sealed class PointOfInterest : Component
{
    public enum PointOfInterestType
    {
        Bot = 0,
        Projectile = 1,
        Pickup = 2,
        Player = 3,
    }

    public PointOfInterestType type;

    /// <summary>Its pointer shrinks with the distance and is gone at this one; below 0 the place decides.</summary>
    public float maxScaleDistance = -1;

    /// <summary>The player is sent there: it has its pointer however many nearer things there are.</summary>
    public bool isGoal;

    private IRevivable? revivable;

    /// <summary>Those who can be revived are of no interest while they are down.</summary>
    public bool isStanding => revivable is not GrappleEnemy { isAlive: false };

    /// <summary>Where no registry knows of it: a pointer leads there as long as that is wanted.</summary>
    public void Point(bool isWanted)
    {
        if (Object.ActiveSelf == isWanted)
            return;
        Object.SetActive(isWanted);
        if (isWanted)
            World.FindAny<PointOfInterestIndicatorManager>()?.AddPointOfInterest(this);
    }

    protected override void OnCreate() => revivable = Get<IRevivable>();
}
