using System.Numerics;
using Vorax.Campaign;
using Vorax.Engine;

namespace Vorax.Scenarios;

/// <summary>Somebody who has played for some evenings: keeps his speed, aims well, and fetches what a level asks for.</summary>
internal sealed class PractisedPlayer(GrapplePlayer rig, ScriptedActions keys)
{
    /// <summary>Nearer than this to what he wants to fetch he takes care not to fly past.</summary>
    private const float Near = 120;
    private const float CarefulSpeed = 35;

    private readonly FightBot fighter = BossPlayer.Practised.Make(rig, keys);
    private readonly float usualSpeed = BossPlayer.Practised.Make(rig, keys).WantedSpeed;

    /// <summary>Call it once a frame.</summary>
    public void Play()
    {
        var token = NearestTo(rig.Position, EntityManager.Instance!.collectionTokens);
        fighter.Goal = token?.Position;
        fighter.Wanted = token is null ? null : NearestTo(token.Position, EntityManager.Instance.hookPoints);
        fighter.WantedSpeed = token is not null && Vector3.Distance(token.Position, rig.Position) < Near ? CarefulSpeed : usualSpeed;
        fighter.Play();
    }

    private static T? NearestTo<T>(Vector3 place, IEnumerable<T> things) where T : Component
    {
        T? nearest = null;
        float least = float.MaxValue;
        foreach (var thing in things)
        {
            float distance = Vector3.DistanceSquared(thing.Position, place);
            if (distance >= least)
                continue;
            least = distance;
            nearest = thing;
        }
        return nearest;
    }
}
