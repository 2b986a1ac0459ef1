namespace Vorax.Engine;

/// <summary>
/// A client's idea of the server's time. The quickest round trip of the last seconds knows best; the clock then runs a little
/// faster or slower until it is right, and never back.
/// </summary>
internal sealed class SharedClock
{
    private const double SecondsKept = 3;
    private const double UsualInterval = 0.25;
    private const double FirstInterval = 0.05;
    private const int FirstAnswers = 8;

    /// <summary>Share of a second by which the clock may run faster or slower.</summary>
    private const double Patience = 0.1;

    /// <summary>A larger error is made good at once.</summary>
    private const double LargestCorrection = 0.1;

    private readonly Queue<Answer> answers = new();
    private double offset;
    private double wanted;
    private double askedAt = double.NegativeInfinity;
    private int count;

    /// <summary>Seconds to the server and back, of the last answer.</summary>
    public double RoundTrip { get; private set; }

    public bool IsSet => count > 0;

    /// <summary>0 until the server has answered for the first time.</summary>
    public double At(double now) => count == 0 ? 0 : now + offset;

    public bool WantsToAsk(double now)
    {
        if (now - askedAt < (count < FirstAnswers ? FirstInterval : UsualInterval))
            return false;
        askedAt = now;
        return true;
    }

    public void Learn(double sent, double serverTime, double now)
    {
        double roundTrip = now - sent;
        if (roundTrip < 0)
            return;
        RoundTrip = roundTrip;
        var answer = new Answer(now, roundTrip, serverTime + roundTrip / 2 - now);
        // After a pause of the server's or ours the older answers speak of another clock.
        if (answers.TryPeek(out var old) && Math.Abs(answer.Offset - old.Offset) > (answer.RoundTrip + old.RoundTrip) / 2)
            answers.Clear();
        answers.Enqueue(answer);
        while (now - answers.Peek().At > SecondsKept)
            answers.Dequeue();
        wanted = Quickest().Offset;
        if (count++ == 0 || Math.Abs(wanted - offset) > LargestCorrection)
            offset = wanted;
    }

    public void Advance(double seconds) => offset += Math.Clamp(wanted - offset, -Patience * seconds, Patience * seconds);

    private Answer Quickest()
    {
        var best = answers.Peek();
        foreach (var answer in answers)
        {
            if (answer.RoundTrip < best.RoundTrip)
                best = answer;
        }
        return best;
    }

    private readonly record struct Answer(double At, double RoundTrip, double Offset);
}
