namespace Vorax;

/// <summary>
/// How far the pull key has drawn the hands back. It begins with a jerk, which a tap completes, and goes on slowly; a hand
/// that is as far back as an arm reaches takes hold anew. Runs in game time, once in each physics step.
/// </summary>
public sealed class PullStroke
{
    private const float JerkLength = 0.3f;
    private const float JerkSpeed = 2.5f;
    private const float SlowSpeed = 0.8f;
    private const float ArmLength = 0.9f;

    // Sooner than this a hammered key only gets the slow pull.
    private const float JerkRest = 0.5f;

    private float jerkLeft;
    private float sinceJerk = JerkRest;
    private bool wasHeld;

    /// <summary>Metres that the hands are drawn away from their hooks.</summary>
    public float length { get; private set; }

    /// <summary>A hook has bitten: the arm is stretched out again.</summary>
    public void Restart()
    {
        length = 0;
        jerkLeft = 0;
        wasHeld = false;
    }

    /// <param name="amount">How far the key or stick is pressed, 0 to 1.</param>
    public void Step(float amount, float seconds)
    {
        bool held = amount > 0;
        sinceJerk += seconds;
        if (held && !wasHeld)
            Begin();
        wasHeld = held;
        if (jerkLeft > 0)
            Jerk(held ? amount : 1, seconds);
        else if (!held)
            length = 0;
        else if (length >= ArmLength)
            length = 0;
        else
            length += SlowSpeed * amount * seconds;
    }

    private void Begin()
    {
        length = 0;
        if (sinceJerk < JerkRest)
            return;
        jerkLeft = JerkLength;
        sinceJerk = 0;
    }

    private void Jerk(float amount, float seconds)
    {
        float way = Math.Min(JerkSpeed * amount * seconds, jerkLeft);
        jerkLeft -= way;
        length += way;
    }
}
