using Vorax.Content;

namespace Vorax.Scenarios;

/// <summary>Measures how long it takes from a death back into the fight, and which part of the way takes how long.</summary>
public sealed class RetryScenario : Scenario
{
    private const float Patience = 30;

    /// <summary>Seconds that people put up with.</summary>
    private const float LongestWay = 8;

    /// <summary>Metres a second upwards: the first rope has carried him past its lowest point.</summary>
    private const float Rises = 5;

    private MatchGuest guest = null!;
    private double since;

    public override string Name => "retry";

    public override string About => "the way from a death back into the fight, level by level";

    public override float Seconds => 900;

    public override void Build() => World.Scenes.Load(GameContent.FirstScene);

    public override IEnumerator<Wait> Script()
    {
        guest = new MatchGuest(World, Player);
        yield return Wait.Run(guest.WaitForMenu());
        foreach (var level in SomeOf(LevelManager.Instance.adventureLevels.levelList))
        {
            yield return Wait.Run(guest.Enter(level));
            yield return Wait.Run(guest.GetReady());
            var bot = new FightBot(guest.Rig, Player);
            yield return Wait.Run(guest.Begin(bot));
            yield return Wait.Seconds(3);
            bot.Stop();
            yield return Wait.Run(DieAndReturn(level.levelName.ToLowerInvariant().Replace('-', '_')));
        }
    }

    private IEnumerator<Wait> DieAndReturn(string level)
    {
        var lost = guest.Match;
        double death = since = World.Clock.UnscaledTime;
        guest.Rig.Kill(null, DamageTypes.Projectile);
        yield return Wait.Run(WaitUntil(() => World.FindAny<ScoreReviewController>() is { retryButton.canBeHovered: true }));
        Tell(level, "end");
        Player.Hold(PlayerAction.MenuConfirm);
        yield return Wait.RealSeconds(0.1f);
        Player.ReleaseAll();
        yield return Wait.Run(WaitUntil(() => guest.Match is { } match && match != lost));
        Tell(level, "load");
        yield return Wait.Run(WaitUntil(() => guest.Match.levelStartPopup is { isVisible: true }));
        Tell(level, "preparation");
        var runway = World.FindAny<StartRunway>();
        if (runway is not null)
            yield return Wait.Run(new RunwayStart(runway, guest.Rig, Player).TakeOff());
        else
            // He does not aim: pressing the key must be enough for a swing.
            Player.Hold(PlayerAction.HookRight);
        yield return Wait.Run(WaitUntil(() => guest.Match.isActive));
        Tell(level, "start");
        double way = World.Clock.UnscaledTime - death;
        Figure($"{level}_way_back", way, "s");
        Check($"{level}_way_back", way < LongestWay, $"{way:0.0} s from the death to the first rope");
        if (runway is not null)
            yield break;
        // A rope that nobody pulls winds itself in, and ends at its lantern after a few swings.
        bool rises = false;
        yield return Wait.Run(WaitUntil(() => !guest.Rig.isHooked || (rises = guest.Rig.rigidbody!.Velocity.Y > Rises)));
        Tell(level, "swing");
        Check($"{level}_first_swing", rises, "the first rope led into the net, or nowhere");
        Player.ReleaseAll();
    }

    private void Tell(string level, string part)
    {
        Figure($"{level}_{part}", World.Clock.UnscaledTime - since, "s");
        since = World.Clock.UnscaledTime;
    }

    private IEnumerator<Wait> WaitUntil(Func<bool> condition)
    {
        for (double end = World.Clock.UnscaledTime + Patience; !condition() && World.Clock.UnscaledTime < end;)
            yield return Wait.Frame;
    }
}
