namespace Vorax.Scenarios;

/// <summary>How often a player has lost his enemies: none to be seen, and nothing that tells him where they are.</summary>
internal sealed class LostSight(GrapplePlayer player)
{
    /// <summary>Farther away nobody tells an enemy from the background.</summary>
    private const float FarthestSeen = 200;

    /// <summary>A pointer of a smaller share of its full size is overlooked.</summary>
    private const float LeastPointer = 0.3f;
    private const float Edge = 0.02f;

    private readonly List<PointOfInterestIndicator> pointers = [];
    private double lost;
    private double watched;

    /// <summary>Of the time in which there were enemies.</summary>
    public double Share => watched > 0 ? lost / watched : 0;

    /// <summary>There is no enemy, or he sees one or a pointer.</summary>
    public bool SeesWay
    {
        get
        {
            foreach (var enemy in EntityManager.Instance!.enemies)
            {
                if (enemy.canBeTargeted && Sees(player, enemy))
                    return true;
            }
            return !HasEnemies() || HasPointer();
        }
    }

    /// <summary>Call it once a frame of the fight.</summary>
    public void Watch()
    {
        if (!HasEnemies())
            return;
        watched += player.Clock.DeltaTime;
        if (!SeesWay)
            lost += player.Clock.DeltaTime;
    }

    private static bool HasEnemies()
    {
        foreach (var enemy in EntityManager.Instance!.enemies)
        {
            if (enemy.canBeTargeted)
                return true;
        }
        return false;
    }

    public static bool Sees(GrapplePlayer player, GrappleEnemy enemy)
    {
        var eye = player.hmdCamera;
        return Vector3.Distance(eye.Position, enemy.Position) < FarthestSeen
            && IsInPicture(eye, enemy.Position)
            && !player.World.Physics.Linecast(eye.Position, enemy.Position, out _, Layers.Mask(Layers.Environment));
    }

    /// <summary>An enemy that a pointer shows him.</summary>
    public GrappleEnemy? PointedAt()
    {
        player.World.FindAll(pointers);
        GrappleEnemy? nearest = null;
        float least = float.MaxValue;
        foreach (var pointer in pointers)
        {
            if (pointer.Object.LocalScale.X < LeastPointer || pointer.pointOfInterest?.Object.GetInParents<GrappleEnemy>() is not { isAlive: true } enemy)
                continue;
            float distance = Vector3.Distance(enemy.Position, player.Position);
            if (distance >= least)
                continue;
            least = distance;
            nearest = enemy;
        }
        return nearest;
    }

    private bool HasPointer() => PointedAt() is not null;

    private static bool IsInPicture(Camera eye, Vector3 place)
    {
        var inView = eye.WorldToViewport(place);
        return inView.Z > 0 && inView.X is > Edge and < 1 - Edge && inView.Y is > Edge and < 1 - Edge;
    }
}
