namespace Vorax.Enemies;

/// <summary>What a member of a squad does. Each has one of a kind and begins it anew.</summary>
public abstract class BaseSquadState(SquadGrunt owner) : BaseAIState(owner)
{
    protected readonly SquadGrunt squadGrunt = owner;

    /// <summary>None once he is dead or gone.</summary>
    protected SquadGrunt? squadGruntLeader => squadGrunt.leader is SquadGrunt { isActivatingOrAlive: true } leader ? leader : null;

    /// <summary>Looks for another leader when this one is gone.</summary>
    protected bool HasLostLeader()
    {
        if (squadGruntLeader is not null)
            return false;
        squadGrunt.leader = null;
        squadGrunt.UpdateLeadership();
        return true;
    }
}
