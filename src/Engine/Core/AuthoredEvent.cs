namespace Vorax.Engine;

/// <summary>
/// An ordered list of listeners that content and code fill. Listeners may add, remove and raise while it is being
/// raised: one that was removed is not called any more, a new one hears the next raise.
/// </summary>
public sealed class AuthoredEvent
{
    private readonly ListenerList<Action> listeners = new();

    public int Count => listeners.Count;

    public void Add(Action listener) => listeners.Add(listener);

    /// <summary>Removes one registration; a listener added twice stays once.</summary>
    public void Remove(Action listener) => listeners.Remove(listener);

    public void RemoveAll(Action listener) => listeners.RemoveAll(listener);

    public void Clear() => listeners.Clear();

    public void Raise()
    {
        int end = listeners.BeginRaise();
        try
        {
            for (int i = 0; i < end; i++)
                listeners[i]?.Invoke();
        }
        finally
        {
            listeners.EndRaise();
        }
    }
}

/// <summary>An <see cref="AuthoredEvent"/> that hands its listeners one argument.</summary>
public sealed class AuthoredEvent<T>
{
    private readonly ListenerList<Action<T>> listeners = new();

    public int Count => listeners.Count;

    public void Add(Action<T> listener) => listeners.Add(listener);

    /// <summary>Removes one registration; a listener added twice stays once.</summary>
    public void Remove(Action<T> listener) => listeners.Remove(listener);

    public void Clear() => listeners.Clear();

    public void Raise(T argument)
    {
        int end = listeners.BeginRaise();
        try
        {
            for (int i = 0; i < end; i++)
                listeners[i]?.Invoke(argument);
        }
        finally
        {
            listeners.EndRaise();
        }
    }
}
