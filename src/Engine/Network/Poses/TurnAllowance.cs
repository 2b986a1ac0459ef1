namespace Vorax.Engine;

/// <summary>
/// How much somebody's motion may change. Who flies bounces now and then; who says that he leaps to and fro in each frame could not be hit
/// where others see him.
/// </summary>
internal sealed class TurnAllowance
{
    /// <summary>Metres a second by which it may change within a second: more than the wildest flight takes.</summary>
    private const float PerSecond = 1000;

    /// <summary>A leap counts no more, however far it goes.</summary>
    private const float MostOfOne = 400;

    private PoseMoment told;
    private Vector3 velocity;
    private double left = PerSecond;

    /// <summary>False when he has turned too often: he has to fly straight on for a while.</summary>
    public bool Takes(in PoseMoment next)
    {
        double seconds = next.Time - told.Time;
        var now = (next.Position - told.Position) / (float)seconds;
        float turn = told.Time == 0 ? 0 : Math.Min(MostOfOne, Vector3.Distance(now, velocity));
        (told, velocity) = (next, now);
        left = Math.Min(PerSecond, left + PerSecond * seconds);
        if (turn > left)
            return false;
        left -= turn;
        return true;
    }

    public void Forget() => (told, velocity, left) = (default, default, PerSecond);
}
