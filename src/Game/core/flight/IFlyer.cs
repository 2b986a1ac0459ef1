namespace Vorax;

/// <summary>What the rules of flight know about an enemy, of either game.</summary>
public interface IFlyer
{
    GameObject Object { get; }

    /// <summary>The number of its entity type, by which a flock may ignore it.</summary>
    int kind { get; }

    /// <summary>Whom it flies with. None once he is gone.</summary>
    IFlyer? Leader { get; }

    /// <summary>What it hunts. None once that is gone.</summary>
    GameObject? Prey { get; }

    /// <summary>False where it must not go after its prey any farther.</summary>
    bool MayFollowTo(Vector3 place);

    /// <summary>Squad mates fly closer to each other.</summary>
    bool IsSquadMate(IFlyer other);
}
