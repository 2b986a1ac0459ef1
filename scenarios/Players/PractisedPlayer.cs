using System.Numerics;
using Vorax.Campaign;
using Vorax.Engine;

namespace Vorax.Scenarios;

/// <summary>Somebody who has played for some evenings: keeps his speed, aims well, and fetches what a level asks for.</summary>
internal sealed class PractisedPlayer(GrapplePlayer rig, ScriptedActions keys)
{
    private readonly FightBot fighter = BossPlayer.Practised.Make(rig, keys);

    /// <summary>Call it once a frame.</summary>
    public void Play()
    {
        fighter.Goal = NearestToken();
        fighter.Play();
    }

    private Vector3? NearestToken()
    {
        Vector3? nearest = null;
        float least = float.MaxValue;
        foreach (var token in EntityManager.Instance!.collectionTokens)
        {
            float distance = Vector3.DistanceSquared(token.Position, rig.Position);
            if (distance >= least)
                continue;
            least = distance;
            nearest = token.Position;
        }
        return nearest;
    }
}
