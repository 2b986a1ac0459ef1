namespace Vorax.Multiplayer;

/// <summary>
/// Who has a place on this server. Each place is a word on the list that the cluster keeps, put there by the matchmaker before
/// its player comes. A place that stands empty for too long is free again.
/// </summary>
public sealed class PlayerPlaces
{
    /// <summary>For those who were promised one, and those who lost their connection.</summary>
    private const long MillisecondsKept = 60_000;

    /// <summary>So long it may take until the cluster has stored that a place is free.</summary>
    private const long MillisecondsToStore = 10_000;

    private readonly Dictionary<string, Place> places = [];

    public bool isEmpty => places.Count == 0;

    /// <param name="listed">All words that the cluster has stored.</param>
    public void Learn(IReadOnlySet<string> listed, long now)
    {
        foreach (string word in listed)
            places.TryAdd(word, new Place { FreeAt = now + MillisecondsKept, LongestUntil = now + MillisecondsKept });
        foreach (string word in places.Keys)
        {
            if (!listed.Contains(word))
                places.Remove(word);
        }
    }

    /// <summary>
    /// Whoever has this place gets a new ticket. If he has been here, it is kept for as long as that counts; nobody holds a place by asking alone.
    /// </summary>
    public void Promise(string word, long now)
    {
        if (places.TryGetValue(word, out var place) && !place.IsGivenUp)
            place.FreeAt = Math.Clamp(now + MillisecondsKept, place.FreeAt, place.LongestUntil);
    }

    /// <returns>False when there is no such place.</returns>
    public bool Take(string word, string session)
    {
        if (!places.TryGetValue(word, out var place) || place.IsGivenUp)
            return false;
        place.Session = session;
        return true;
    }

    /// <returns>False when the session has no place, or not any more: its player came back with another one.</returns>
    public bool Leave(string session, bool mayReturn, long now)
    {
        foreach (var place in places.Values)
        {
            if (place.Session != session)
                continue;
            place.Session = null;
            place.FreeAt = mayReturn ? now + MillisecondsKept : now;
            // At the end of that he may still have asked for the way back.
            place.LongestUntil = place.FreeAt + MillisecondsKept;
            return true;
        }
        return false;
    }

    /// <summary>A word that stands for nobody any more. It comes again if the cluster still has it a while later.</summary>
    public string? GiveUpOne(long now)
    {
        foreach (var (word, place) in places)
        {
            if (place.Session is not null || now < place.FreeAt)
                continue;
            place.IsGivenUp = true;
            place.FreeAt = now + MillisecondsToStore;
            return word;
        }
        return null;
    }

    private sealed class Place
    {
        /// <summary>Of the player who is there; none while he is only expected.</summary>
        public string? Session;
        public long FreeAt;

        /// <summary>No new ticket keeps it beyond that.</summary>
        public long LongestUntil;
        public bool IsGivenUp;
    }
}
