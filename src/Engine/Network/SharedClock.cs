namespace Vorax.Engine;

/// <summary>
/// A client's idea of the server's time. What took least time to get there and what took least to come back, in the last seconds,
/// leave it the narrowest choice; the clock then runs a little faster or slower until it is right.
/// </summary>
internal sealed class SharedClock
{
    private const double SecondsKept = 3;

    /// <summary>No whole number of usual frames: questions then meet the server's frames at ever other moments.</summary>
    private const double UsualInterval = 0.11;
    private const double FirstInterval = 0.03;
    private const int FirstAnswers = 8;

    /// <summary>Share of a second by which the clock may run faster or slower.</summary>
    private const double Patience = 0.1;

    // Larger errors are made good at once. Ahead that is soon right: our own time has stood still.
    private const double LongestWayAhead = 0.02;
    private const double LongestWayBack = 0.1;

    private readonly Queue<Answer> answers = new();
    private double offset;
    private double wanted;
    private double askedAt = double.NegativeInfinity;
    private int count;
    private int quickQuestions = FirstAnswers;

    public bool IsSet => count > 0;

    /// <summary>Seconds to the server and back, of the last answer.</summary>
    public double RoundTrip { get; private set; }

    /// <summary>The server's time in its newest answer, and our own when that came; 0: none that still counts.</summary>
    public (double ServerTime, double At) Newest { get; private set; }

    /// <summary>0 until the server has answered for the first time.</summary>
    public double At(double now) => IsSet ? now + offset : 0;

    public bool WantsToAsk(double now)
    {
        if (now - askedAt < (quickQuestions > 0 ? FirstInterval : UsualInterval))
            return false;
        askedAt = now;
        quickQuestions--;
        return true;
    }

    /// <summary>Our own time has stood still for a while: what was learnt speaks of another clock.</summary>
    public void Forget()
    {
        answers.Clear();
        Newest = default;
        quickQuestions = FirstAnswers;
    }

    /// <param name="sent">Our time of the question.</param>
    /// <param name="serverTime">The server's when it answered: it was that late somewhere between the question and now.</param>
    public void Learn(double sent, double serverTime, double now)
    {
        if (now < sent)
            return;
        RoundTrip = now - sent;
        Newest = (serverTime, now);
        answers.Enqueue(new Answer(now, serverTime - now, serverTime - sent));
        while (now - answers.Peek().At > SecondsKept)
            answers.Dequeue();
        var (least, most) = Bounds();
        // After a pause of the server's the older answers speak of another clock too.
        while (least > most)
        {
            answers.Dequeue();
            (least, most) = Bounds();
        }
        wanted = (least + most) / 2;
        if (count++ == 0 || wanted - offset is > LongestWayAhead or < -LongestWayBack)
            offset = wanted;
    }

    public void Advance(double seconds) => offset += Math.Clamp(wanted - offset, -Patience * seconds, Patience * seconds);

    private (double Least, double Most) Bounds()
    {
        var (least, most) = (double.NegativeInfinity, double.PositiveInfinity);
        foreach (var answer in answers)
            (least, most) = (Math.Max(least, answer.LeastOffset), Math.Min(most, answer.MostOffset));
        return (least, most);
    }

    private readonly record struct Answer(double At, double LeastOffset, double MostOffset);
}
