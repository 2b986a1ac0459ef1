namespace Vorax.Scenarios;

/// <summary>
/// Knows the way through the maw: into its mouth as soon as that is open, round its brain, and back. Other fights stay where they are.
/// </summary>
internal sealed class MawVisitor
{
    private const float Orbit = 64;
    private const float OrbitHeight = 22;
    private const float OrbitTurn = 0.55f;

    private static readonly Vector3 AboveMouth = new(0, 150, 0);

    private readonly FightBot bot;
    private readonly MawBoss? maw;
    private readonly HookPoint? lantern;
    private readonly Predicate<GrappleEnemy> usualTargets;
    private readonly Func<bool> isInside;

    /// <param name="bot">Whom it leads.</param>
    /// <param name="isInside">Among many players: whether it is him whom the maw has swallowed.</param>
    public MawVisitor(FightBot bot, Func<bool>? isInside = null)
    {
        this.isInside = isInside ?? (() => maw!.isPlayerInPortalZone);
        this.bot = bot;
        usualTargets = bot.IsTarget;
        maw = EntityManager.Instance!.enemies.OfType<MawBoss>().FirstOrDefault();
        if (maw is null)
            return;
        bot.ShunsElectricity = true;
        lantern = EntityManager.Instance.hookPoints.MinBy(static point => Vector3.DistanceSquared(point.Position, AboveMouth));
    }

    /// <summary>Call it once a frame, before the player plays.</summary>
    public void Lead()
    {
        if (maw is null)
            return;
        bool isInside = this.isInside();
        bool isInvited = maw.portalZonePortal is not null;
        bot.Wanted = isInvited ? lantern : null;
        bot.Goal = isInside ? AboutBrain() : isInvited ? AboveMouth : null;
        // There is little time, and only one thing counts.
        bot.IsTarget = isInside ? static enemy => enemy is MawBrain && BossPlayers.CanBeHurt(enemy) : usualTargets;
    }

    private Vector3 AboutBrain()
    {
        var (sin, cos) = MathF.SinCos((float)maw!.Clock.Time * OrbitTurn);
        return maw.brain!.Position + new Vector3(cos * Orbit, OrbitHeight, sin * Orbit);
    }
}
