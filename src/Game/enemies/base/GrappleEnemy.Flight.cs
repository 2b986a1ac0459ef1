namespace Vorax.Enemies;

// What others in the air know about it.
public partial class GrappleEnemy : IFlyer
{
    int IFlyer.kind => (int)type;

    IFlyer? IFlyer.Leader => leader.OrNone();

    GameObject? IFlyer.Prey => target.OrNone()?.Object;

    bool IFlyer.MayFollowTo(Vector3 place) => ground?.LetsFollow(Position, place) ?? true;

    bool IFlyer.IsSquadMate(IFlyer other) => other is GrappleEnemy enemy && IsSquadMate(enemy);
}
