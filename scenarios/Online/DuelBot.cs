/*
 * Drives one scripted player through a duel, with one call of Play for each of his frames. Play
 * moves a goal along a circle, has FindAim choose whom to shoot at, hands both to the SwingBot and
 * then holds or releases the fire key itself. FindAim notes whom it chose and where he was,
 * because the next call works out his speed from the two places.
 */
namespace Vorax.Scenarios;

/// <summary>Swings about and shoots at the nearest other player, ahead of where he flies.</summary>
internal sealed class DuelBot
{
    private const float AimedWell = 1.6f;
    private const float FarthestAim = 160;
    private const float Orbit = 55;

    private readonly GrapplePlayer player;
    private readonly ScriptedActions keys;
    private readonly SwingBot legs;
    private float angle;
    private readonly Rest rest = new();
    private PlayerEntity? aim;
    private Vector3 aimedAt;

    public DuelBot(GrapplePlayer player, ScriptedActions keys, float start)
    {
        (this.player, this.keys, angle) = (player, keys, start);
        legs = new SwingBot(player, keys) { WantedSpeed = 40 };
    }

    public bool Shoots { get; set; } = true;

    /// <summary>And no players.</summary>
    public bool ShootsTargets { get; init; }

    /// <summary>What it flies round. None: the middle of the place.</summary>
    public Vector3? Center { get; init; }

    public void Play()
    {
        if (rest.Takes(player, keys))
            return;
        var center = Center ?? SpawnManager.Instance?.spawnBounds.Center ?? Vector3.Zero;
        // Half a radian a second makes a round in about 12.6 s. At 55 m the goal then runs at 27.5
        // m/s, slower than the 40 wanted of the SwingBot.
        angle += player.Clock.DeltaTime * 0.5f;
        legs.Goal = center + new Vector3(MathF.Cos(angle) * Orbit, 10, MathF.Sin(angle) * Orbit);
        legs.Watched = Shoots ? FindAim() : null;
        legs.Play();
        if (legs.Watched is not null && legs.AimError < AimedWell)
            keys.Hold(PlayerAction.Fire);
        else
            keys.Release(PlayerAction.Fire);
    }

    private Vector3? FindAim()
    {
        PlayerEntity? nearest = null;
        float least = FarthestAim;
        // The collections themselves: an interface would make garbage in each frame.
        if (ShootsTargets)
        {
            foreach (var enemy in EntityManager.Instance!.enemies)
                Consider(enemy, ref nearest, ref least);
        }
        else
        {
            foreach (var other in EntityManager.Instance!.players)
                Consider(other, ref nearest, ref least);
        }
        if (nearest is null)
            return null;
        var place = nearest.Position;
        // For a new aim the noted place belongs to somebody else, so he counts as standing still
        // for this one frame instead of seeming to leap across.
        var velocity = nearest == aim ? (place - aimedAt) / player.Clock.DeltaTime : Vector3.Zero;
        (aim, aimedAt) = (nearest, place);
        return place + velocity * (least / GlobalEvents.BulletSpeed);
    }

    private void Consider(PlayerEntity other, ref PlayerEntity? nearest, ref float least)
    {
        float distance = Vector3.Distance(other.Position, player.Position);
        // Each one accepted lowers the bar for the next. The cast through the surroundings comes
        // last, so it is made only for those who pass the cheap tests.
        if (distance >= least || other is not { isAlive: true, invulnerable: false } || other == player
            || player.World.Physics.Linecast(player.eyes.Position, other.Position, out _, LevelSettings.environmentLayerMask))
            return;
        (nearest, least) = (other, distance);
    }
}
