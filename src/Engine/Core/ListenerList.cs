/*
 * Holds delegates in order and keeps their indexes steady during a raise. The caller loops up to
 * the count from BeginRaise, skips nulls and ends with EndRaise. Removal meanwhile leaves a null
 * hole, and additions land past that count, so they wait for a later raise.
 */
namespace Vorax.Engine;

/// <summary>Listeners that may come and go while they are being called.</summary>
internal sealed class ListenerList<T> where T : Delegate
{
    private readonly List<T?> listeners = [];
    private int raising;
    private int holes;

    public int Count => listeners.Count - holes;

    public T? this[int index] => listeners[index];

    public void Add(T listener) => listeners.Add(listener);

    public void Remove(T listener)
    {
        int index = listeners.IndexOf(listener);
        if (index >= 0)
            RemoveAt(index);
    }

    public void RemoveAll(T listener)
    {
        for (int i = listeners.Count - 1; i >= 0; i--)
        {
            if (listeners[i] == listener)
                RemoveAt(i);
        }
    }

    public void Clear()
    {
        for (int i = listeners.Count - 1; i >= 0; i--)
            RemoveAt(i);
    }

    public int BeginRaise()
    {
        raising++;
        return listeners.Count;
    }

    public void EndRaise()
    {
        // Raises can nest: only the outermost end closes the holes, as outer loops still rely on
        // their indexes.
        if (--raising > 0 || holes == 0)
            return;
        listeners.RemoveAll(static l => l is null);
        holes = 0;
    }

    private void RemoveAt(int index)
    {
        if (raising == 0)
        {
            // Nobody is looping, so later entries may shift down.
            listeners.RemoveAt(index);
        }
        else if (listeners[index] is not null)
        {
            listeners[index] = null;
            holes++;
        }
    }
}
