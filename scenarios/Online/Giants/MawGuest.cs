namespace Vorax.Scenarios;

/// <summary>Fights whoever is in the bowl, and goes into the maw and out of it with all others.</summary>
internal sealed class MawGuest
{
    private readonly GrapplePlayer player;
    private readonly FightBot bot;
    private readonly Predicate<GrappleEnemy> usualTargets;
    private readonly Func<bool> isInside;
    private readonly float usualSpeed;
    private MawBoss? maw;
    private MawVisitor? visitor;

    public MawGuest(GrapplePlayer player, FightBot bot)
    {
        (this.player, this.bot, usualTargets, usualSpeed) = (player, bot, bot.IsTarget, bot.WantedSpeed);
        isInside = () => this.player.Position.Y < HollowGround.Deep;
    }

    /// <summary>Call it once a frame.</summary>
    public void Play()
    {
        var here = FindMaw();
        if (here != maw)
            Meet(here);
        visitor?.Lead();
        // He reels himself in to the lantern above the mouth, in place of swinging round it.
        bot.WantedSpeed = maw is { isGateOpen: true } && !isInside() ? float.PositiveInfinity : usualSpeed;
        bot.Play();
    }

    private void Meet(MawBoss? next)
    {
        maw = next;
        (bot.Goal, bot.Wanted, bot.IsTarget) = (null, null, usualTargets);
        visitor = next is null ? null : new MawVisitor(bot, isInside);
    }

    private static MawBoss? FindMaw()
    {
        foreach (var enemy in EntityManager.Instance!.enemies)
        {
            if (enemy is MawBoss found)
                return found;
        }
        return null;
    }
}
