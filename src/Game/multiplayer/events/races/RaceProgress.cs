namespace Vorax.Multiplayer;

/// <summary>
/// How far somebody has come on a course. The server follows his true way with it and decides; his own client follows his rig, and shows
/// it at once.
/// </summary>
public sealed class RaceProgress(RaceGameEventDefinition course)
{
    private readonly State[] rings = new State[course.waypoints.Count];

    public enum State
    {
        Idle = 0,
        Crossed = 1,
        Missed = 2,
    }

    /// <summary>How many rings lie behind him, crossed or missed. All others are still to come.</summary>
    public int passed { get; private set; }

    public int missed { get; private set; }

    /// <summary>When he came through a ring last.</summary>
    public double crossedAt { get; private set; }

    /// <summary>The last ring that he came through; -1: none yet.</summary>
    public int lastCrossed { get; private set; } = -1;

    public bool isFinished => rings[^1] == State.Crossed;

    /// <summary>Seconds that his time grows by.</summary>
    public double penalty => missed * course.missedWaypointPenalty;

    public State this[int ring] => rings[ring];

    /// <summary>He has flown a piece of his way.</summary>
    /// <returns>Whether he came through a ring.</returns>
    public bool Fly(in Way way)
    {
        bool comesThrough = false;
        for (int i = 0; i < rings.Length && !isFinished; i++)
        {
            if (rings[i] == State.Crossed || !course.waypoints[i].Meets(way, out double moment, out float beside))
                continue;
            if (beside <= EventRing.Radius && (i <= passed || course.waypoints[i].IsOn(way)))
            {
                Cross(i, moment);
                comesThrough = true;
            }
            else if (beside <= EventRing.NearMiss && i == passed && i < rings.Length - 1)
            {
                MissUntil(i + 1);
            }
        }
        return comesThrough;
    }

    private void Cross(int ring, double moment)
    {
        MissUntil(ring);
        missed -= rings[ring] == State.Missed ? 1 : 0;
        rings[ring] = State.Crossed;
        passed = Math.Max(passed, ring + 1);
        (crossedAt, lastCrossed) = (moment, ring);
    }

    // Whoever comes through a later one has left these out; he may still turn round.
    private void MissUntil(int end)
    {
        for (; passed < end; passed++)
        {
            rings[passed] = State.Missed;
            missed++;
        }
    }
}
