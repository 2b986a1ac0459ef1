namespace Vorax.Enemies;

// What others in the air know about it.
public partial class GrappleEnemy : IFlyer
{
    int IFlyer.kind => (int)type;

    IFlyer? IFlyer.Leader => leader.OrNone();

    GameObject? IFlyer.Prey => target.OrNone()?.Object;

    // No ground holds what a player has thrown.
    public bool MayFollowTo(Vector3 place) => owner is PlayerBody || ground?.LetsFollow(Position, place) != false;

    bool IFlyer.IsSquadMate(IFlyer other) => other is GrappleEnemy enemy && IsSquadMate(enemy);
}
