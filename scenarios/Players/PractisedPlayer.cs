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

    /// <summary>What a metre that a lantern is beyond the place counts against a metre beside it.</summary>
    private const float Detour = 0.2f;

    private readonly FightBot fighter = BossPlayer.Practised.Make(rig, keys);
    private readonly float usualSpeed = BossPlayer.Practised.Make(rig, keys).WantedSpeed;

    /// <summary>Call it once a frame.</summary>
    public void Play()
    {
        var token = EntityManager.Instance!.collectionTokens.MinBy(token => Vector3.DistanceSquared(token.Position, rig.Position));
        fighter.Goal = token?.Position;
        fighter.Wanted = token is null ? null : Behind(token.Position);
        fighter.WantedSpeed = token is not null && Vector3.Distance(token.Position, rig.Position) < Near ? CarefulSpeed : usualSpeed;
        fighter.Play();
    }

    /// <summary>The lantern whose rope leads nearest past a place.</summary>
    private HookPoint? Behind(Vector3 place)
    {
        var from = rig.Position;
        return EntityManager.Instance!.hookPoints.MinBy(point =>
        {
            var rope = point.Position - from;
            float share = Math.Clamp(Vector3.Dot(place - from, rope) / Math.Max(1, rope.LengthSquared()), 0, 1);
            return Vector3.Distance(from + rope * share, place) + Detour * Vector3.Distance(point.Position, place);
        });
    }
}
