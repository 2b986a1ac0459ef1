namespace Vorax.Places;

/// <summary>Whom something goes for that moves by itself.</summary>
internal static class Prey
{
    /// <summary>Parts of an enemy go for whom it hunts, all others for the nearest player.</summary>
    public static PlayerBody? Of(Component mover) => mover.Object.GetInParents<GrappleEnemy>() is { } hunter
        ? hunter.prey
        : EntityManager.Instance?.FindNearestPlayer(mover.Position);
}
