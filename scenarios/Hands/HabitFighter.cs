/*
 * Turns the state of the fight into a goal, somebody to watch and a trigger key, frame by frame.
 * Play gives the pilot the nearest token or a point on a round flight, and the nearest enemy worth
 * a shot, lets it steer, and then reads back how well it is aimed.
 */
namespace Vorax.Scenarios;

/// <summary>Plays a level of the campaign with one habit: swings about the fight, fetches what there is to collect, and shoots at whoever is near.</summary>
internal sealed class HabitFighter(GrapplePlayer rig, ScriptedActions keys, HabitPilot legs, Habit habit)
{
    private const float AimedWell = 2.5f;
    private const float Orbit = 90;
    private const float OrbitTurn = 0.35f;
    private const float UsualShot = 170;

    /// <summary>Whoever hangs still shoots at all that he sees.</summary>
    private const float FarShot = 350;
    private const float Low = 25;
    private const float HighToken = 75;

    private float angle;

    /// <summary>Call it once a frame.</summary>
    public void Play()
    {
        var tokens = EntityManager.Instance!.collectionTokens;
        var token = tokens.Count == 0 ? null : tokens.MinBy(token => Vector3.DistanceSquared(token.Position, rig.Position));
        legs.Goal = token?.Position ?? Round();
        legs.Climbs = token?.Position.Y > HighToken;
        legs.Watched = Nearest()?.Position;
        legs.Play();
        // Has to follow legs.Play, which works out AimError anew. It stays infinite while he
        // throws, zips or looks back, so he holds his fire then.
        keys.Hold(PlayerAction.Fire, legs.Watched is not null && legs.AimError < AimedWell ? 1 : 0);
    }

    private Vector3 Round()
    {
        var fight = SpawnManager.Instance?.spawnBounds ?? new Bounds(Vector3.Zero, new Vector3(2 * Orbit));
        // Moves on only while there is no token to fetch; at 0.35 radians a second a round takes
        // about 18 seconds.
        angle += rig.Clock.DeltaTime * OrbitTurn;
        var place = fight.Center + new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle)) * Vector3.Min(fight.Size / 2, new Vector3(Orbit));
        return habit.FliesLow ? place with { Y = Low } : place + new Vector3(0, 25, 0);
    }

    /// <summary>
    /// Behind is measured against his flight, not his view. At rest the product is 0, so nobody
    /// counts as behind.
    /// </summary>
    private bool IsBehind(Vector3 place) => Vector3.Dot(place - rig.Position, rig.Velocity) < 0;

    private GrappleEnemy? Nearest()
    {
        GrappleEnemy? nearest = null;
        float least = habit.HangsStill ? FarShot : UsualShot;
        foreach (var enemy in EntityManager.Instance!.enemies)
        {
            float distance = Vector3.Distance(enemy.Position, rig.Position);
            // The ray comes last, so it is cast only for enemies nearer than the best so far.
            if (distance < least && (!habit.ShootsBehind || IsBehind(enemy.Position)) && BossPlayers.CanBeHurt(enemy) && !rig.World.Physics.Linecast(rig.hmdTransform.Position, enemy.Position, out _, Gaze.Opaque))
                (nearest, least) = (enemy, distance);
        }
        return nearest;
    }
}
