namespace Vorax.Scenarios;

/// <summary>Swings through the straits once, from the first island to the one before the lighthouse.</summary>
internal sealed class CourseFlight(GrapplePlayer player, ScriptedActions keys)
{
    // Through the last arch, through the ring, to the island.
    private static readonly Vector3[] Gates = [new(0, 175, 378), new(0, 225, 688), new(0, 260, 1220)];

    private readonly SwingBot bot = new(player, keys);
    private readonly double start = player.Clock.Time;
    private int passed;

    public double Seconds { get; private set; }

    /// <summary>Call it once a frame. False: he is there.</summary>
    public bool Play()
    {
        while (passed < Gates.Length && player.Position.Z >= Gates[passed].Z)
            passed++;
        if (passed == Gates.Length)
        {
            bot.LetGo();
            Seconds = player.Clock.Time - start;
            return false;
        }
        bot.Goal = Gates[passed];
        bot.Play();
        return true;
    }
}
