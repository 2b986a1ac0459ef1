namespace Vorax.Multiplayer;

/// <summary>A part of another networked object, looked for only when that is another one than last time: it is asked for many times a frame.</summary>
internal struct KnownPart<T> where T : class
{
    private NetworkIdentity? whose;
    private T? part;

    public T? Of(NetworkIdentity? identity)
    {
        if (identity != whose)
            (whose, part) = (identity, identity?.Get<T>());
        return part;
    }
}
