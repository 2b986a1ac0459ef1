namespace Vorax.Multiplayer;

// Who stands at the door with a ticket. It may have come faster than the news that its player has a place here.
public sealed partial class AgonesHosting
{
    /// <summary>On a busy machine the cluster's news take seconds. Whoever waits longer at the door is sent away by the network itself.</summary>
    private const long LongestWait = 8000;

    /// <summary>Whose word is not on the list after so long was forgotten: the server puts it there itself, if there is a place.</summary>
    private const long WaitForWord = 1500;

    private readonly List<Visitor> visitors = [];

    public bool AcceptPlayerSession(string playerSessionId, Action<string?> onAnswer)
    {
        var visitor = new Visitor(playerSessionId, onAnswer, Environment.TickCount64);
        visitors.Add(visitor);
        return FindWord(visitor) is not null;
    }

    public bool RemovePlayerSession(string playerSessionId, bool mayReturn) => places.Leave(playerSessionId, mayReturn, Environment.TickCount64);

    private void LookAfterVisitors(long now)
    {
        for (int i = visitors.Count - 1; i >= 0; i--)
        {
            var visitor = visitors[i];
            if (!Decide(visitor, now, out string? place))
                continue;
            visitors.RemoveAt(i);
            visitor.OnAnswer(place);
        }
    }

    /// <returns>False when he has to wait.</returns>
    private bool Decide(Visitor visitor, long now, out string? place)
    {
        place = null;
        if (isEnding || now - visitor.Since > LongestWait)
            return true;
        if (server is null)
            return false;
        if (FindWord(visitor) is not { } word)
            return true;
        if (server.IsAllocated && places.Take(word, visitor.Ticket))
        {
            place = word;
            return true;
        }
        if (server.IsAllocated && !visitor.IsAdded && now - visitor.Since > WaitForWord)
        {
            visitor.IsAdded = true;
            sidecar.ChangeList(PlayerList, "addValue", word);
        }
        return false;
    }

    // A ticket counts once, so it is looked at once.
    private string? FindWord(Visitor visitor)
    {
        if (server is null || visitor.HasShownTicket)
            return visitor.Word;
        visitor.HasShownTicket = true;
        return visitor.Word = tickets.Redeem(visitor.Ticket, server.Name, DateTimeOffset.UtcNow);
    }

    private sealed class Visitor(string ticket, Action<string?> onAnswer, long since)
    {
        public readonly string Ticket = ticket;
        public readonly Action<string?> OnAnswer = onAnswer;
        public readonly long Since = since;
        public string? Word;
        public bool HasShownTicket;
        public bool IsAdded;
    }
}
