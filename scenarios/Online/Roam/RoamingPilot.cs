using Vorax.Content.Online;

namespace Vorax.Scenarios;

/// <summary>Swings from one end of a place to the other for as long as it is let, and walks on where it has come to the ground.</summary>
internal sealed class RoamingPilot
{
    private const float GoalReached = 60;
    private const float LongestWay = 30;

    // Whoever has not come this far in so long is stuck.
    private const float LeastWay = 2;
    private const float LongestStand = 5;

    /// <summary>Seconds after which he tries something else.</summary>
    private const float Patience = 1.5f;
    private const float SecondsOfTry = 0.5f;

    private readonly GrapplePlayer player;
    private readonly ScriptedActions keys;
    private readonly SwingBot bot;
    private readonly Rng chance;
    private double triesUntil;
    private double goalSince;
    private Vector3 lastPlace;
    private double movedAt;

    public RoamingPilot(GrapplePlayer player, ScriptedActions keys, int seed)
    {
        (this.player, this.keys) = (player, keys);
        chance = new Rng(seed);
        bot = new SwingBot(player, keys);
        ChooseGoal();
        (lastPlace, movedAt) = (player.Position, Now);
    }

    /// <summary>Where it once stood still although it wanted on.</summary>
    public Vector3? StuckAt { get; private set; }

    private double Now => player.Clock.UnscaledTime;

    /// <summary>Call it once a frame.</summary>
    public void Play()
    {
        if (Vector3.Distance(player.Position, bot.Goal) < GoalReached || Now - goalSince > LongestWay)
            ChooseGoal();
        if (Now - movedAt > Patience)
            FreeItself();
        else
            Swing();
        if (Vector3.Distance(player.Position, lastPlace) > LeastWay)
            (lastPlace, movedAt) = (player.Position, Now);
        else if (Now - movedAt > LongestStand)
            StuckAt ??= player.Position;
    }

    private void Swing()
    {
        bot.Play();
        keys.Release(PlayerAction.Boost);
        keys.walk = player.isHooked ? Vector2.Zero : Vector2.UnitY;
    }

    // A rock stands in the way, or hangs over him: off to one side or another, or up.
    private void FreeItself()
    {
        if (Now < triesUntil)
            return;
        triesUntil = Now + SecondsOfTry;
        bot.LetGo();
        keys.Hold(PlayerAction.Boost, chance.Chance(0.5f) ? 1 : 0);
        keys.walk = Vector2.Normalize(chance.InsideUnitCircle);
    }

    private void ChooseGoal()
    {
        var (box, share) = (Hub.Together.SpawnBounds, new Vector3(chance.Value, chance.Value, chance.Value));
        bot.Goal = box.Min + box.Size * share;
        goalSince = Now;
    }
}
