using Vorax.Content.Arenas;

namespace Vorax.Scenarios;

/// <summary>
/// Swings from one lantern to the next as people do: with nothing but keys, and the last rope still in one hand when the next one bites.
/// </summary>
internal sealed class LanternChange(World world, GrapplePlayer player, ScriptedActions keys, RopeTrials rope)
{
    private const float SecondsWatched = 1.5f;

    /// <summary>Whoever is this fast pulls no more until he has hooked the next lantern.</summary>
    private const float FastEnough = 55;

    /// <summary>Metres before the last lantern where he turns to the next one.</summary>
    private const float TurnsBefore = 10;

    /// <summary>Metres from a lantern at which it may let go of whoever comes to it: he has arrived.</summary>
    public const float Arrival = 15;

    /// <summary>From the last lantern to where he begins, a little aside: nobody flies straight through both.</summary>
    private static readonly Vector3[] Starts = [new(-2, -20, -90), new(-2, -60, -90)];

    public int Tries { get; private set; }

    /// <summary>How often the new rope was gone before he came to its lantern, though he held its key.</summary>
    public int LostRopes { get; private set; }

    /// <summary>Metres above both lanterns.</summary>
    public float HighestRise { get; private set; }

    /// <summary>Degrees round the line between both lanterns while he held both keys.</summary>
    public float LongestWhirl { get; private set; }

    /// <param name="gap">Metres from the last lantern to the next.</param>
    /// <param name="seconds">For how long he holds both.</param>
    /// <param name="pulls">Whether he pulls meanwhile.</param>
    public IEnumerator<Wait> Try(float gap, float seconds, bool pulls)
    {
        var next = HookPointTemplate.Template.Create(RopeTrials.Hook + new Vector3(0, 0, gap));
        foreach (var start in Starts)
        {
            yield return Wait.Run(SwingTowards(next, start));
            keys.Hold(PlayerAction.Pull, pulls ? 1 : 0);
            yield return Wait.Run(SwingOn(next.Position, seconds));
            keys.ReleaseAll();
        }
        next.Destroy();
    }

    private IEnumerator<Wait> SwingTowards(GameObject next, Vector3 start)
    {
        yield return Wait.Run(rope.HookFrom(RopeTrials.Hook + start));
        while (player.Position.Z < RopeTrials.Hook.Z - TurnsBefore)
        {
            keys.Hold(PlayerAction.Pull, player.speed < FastEnough ? 1 : 0);
            yield return Wait.Frame;
        }
        yield return Wait.Run(rope.HookNext(next));
    }

    private IEnumerator<Wait> SwingOn(Vector3 next, float seconds)
    {
        double bite = world.Clock.Time;
        float whirl = 0;
        bool isLost = false;
        var aside = player.Position - RopeTrials.Hook;
        while (world.Clock.Time < bite + SecondsWatched && Vector3.Distance(player.Position, next) > Arrival)
        {
            isLost |= !player.handLeft.isHooked;
            HighestRise = Math.Max(HighestRise, player.Position.Y - next.Y);
            // Both lanterns hang on a line along Z.
            var before = aside with { Z = 0 };
            aside = player.Position - RopeTrials.Hook;
            if (world.Clock.Time < bite + seconds)
                whirl += Maths.Angle(before, aside with { Z = 0 });
            else
                keys.Release(PlayerAction.HookRight);
            yield return Wait.Frame;
        }
        Tries++;
        LostRopes += isLost ? 1 : 0;
        LongestWhirl = Math.Max(LongestWhirl, whirl);
    }
}
