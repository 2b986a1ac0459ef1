namespace Vorax.Engine;

/// <summary>
/// Where the player's records live. A record that was saved is never lost to a crash in the middle of a write, nor to
/// one damaged file: a copy is kept beside it.
/// </summary>
public abstract class Storage
{
    /// <summary>Behind the name of a record: the copy beside it.</summary>
    protected const string Spare = ".copy";

    private readonly Queue<string> lost = [];
    private readonly Dictionary<string, Action> refused = [];

    // What the disk has not begun with yet: the latest of each record.
    private readonly Dictionary<string, string> waiting = [];
    private Task writing = Task.CompletedTask;
    private bool isRefusalTold;

    /// <summary>True once the disk has refused to take something.</summary>
    protected bool HasRefused { get; set; }

    /// <summary>
    /// The player should know when the disk refuses: he may lose what he earns. True for the first who asks after that, and
    /// can tell him.
    /// </summary>
    public bool TakeRefusal()
    {
        if (!HasRefused || isRefusalTold)
            return false;
        return isRefusalTold = true;
    }

    /// <summary>The name of something that the player had and that neither the file nor its copy could give back; null when he knows of all.</summary>
    public string? TakeLoss()
    {
        lock (lost)
            return lost.TryDequeue(out string? name) ? name : null;
    }

    /// <summary>May be called on any thread.</summary>
    public void AddLoss(string name)
    {
        lock (lost)
            lost.Enqueue(name);
    }

    /// <summary>Writes all fields of the record as JSON, with a checksum. Throws when the disk refuses.</summary>
    public void Save(string name, object record)
    {
        lock (waiting)
            waiting.Remove(name);
        FinishWriting();
        Keep(name, TextOf(record));
    }

    /// <summary>The same for whoever cannot wait for the disk. What it refuses is left to <see cref="WriteRefused"/>.</summary>
    public virtual void SaveInBackground(string name, object record)
    {
        string text = TextOf(record);
        lock (waiting)
            waiting[name] = text;
        writing = writing.ContinueWith(_ => KeepWaiting(name), TaskScheduler.Default);
    }

    /// <summary>The disk did not take this; it is kept for <see cref="WriteRefused"/>. May be called on any thread.</summary>
    public void AddRefused(string name, Action write)
    {
        lock (refused)
            refused[name] = write;
    }

    /// <summary>Tries once more to write what the disk has refused. False while something is still missing there.</summary>
    public bool WriteRefused()
    {
        FinishWriting();
        lock (refused)
        {
            foreach (var (name, write) in refused.ToArray())
            {
                try
                {
                    write();
                    refused.Remove(name);
                }
                catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
                {
                    Log.Warning($"{name} is still refused: {fault.Message}");
                }
            }
            return refused.Count == 0;
        }
    }

    /// <summary>
    /// A fresh record with what the file says laid over it. Null when there is neither a readable file nor a readable
    /// copy; what could not be read is set aside and stays.
    /// </summary>
    public T? Load<T>(string name, Func<T> fresh) where T : class
    {
        FinishWriting();
        bool isDamaged = false;
        var record = LoadOne(name, fresh, ref isDamaged) ?? LoadOne(name + Spare, fresh, ref isDamaged);
        if (record is null && isDamaged)
            AddLoss(name);
        return record;
    }

    public abstract void Write(string name, string text);

    public abstract string? Read(string name);

    public abstract void Delete(string name);

    /// <summary>Moves a damaged file away, so that no later write destroys it.</summary>
    protected abstract void SetAside(string name);

    private static string TextOf(object record) => Seal.Put(Records.ToJson(record));

    // Whatever became of it: a fault on the other thread is no reason to save nothing any more.
    private void FinishWriting() => Task.WaitAny(writing);

    private void KeepWaiting(string name)
    {
        string? text;
        lock (waiting)
        {
            if (!waiting.Remove(name, out text))
                return;
        }
        try
        {
            Keep(name, text);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{name} cannot be written: {fault.Message}");
        }
    }

    private void Keep(string name, string text)
    {
        try
        {
            Write(name, text);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            AddRefused(name, () => Write(name, text));
            throw;
        }
        lock (refused)
            refused.Remove(name);
    }

    private T? LoadOne<T>(string name, Func<T> fresh, ref bool isDamaged) where T : class
    {
        if (Read(name) is not { } text)
            return null;
        if (Parse(name, text, fresh) is { } record)
            return record;
        SetAside(name);
        isDamaged = true;
        return null;
    }

    private static T? Parse<T>(string name, string text, Func<T> fresh) where T : class
    {
        var record = fresh();
        try
        {
            if (!Seal.Fits(text))
                throw new FormatException("Its checksum does not fit.");
            if (!Records.Overlay(text, record))
                throw new FormatException("It is a record of something else.");
            return record;
        }
        catch (FormatException fault)
        {
            Log.Error($"{name} is damaged: {fault.Message}");
            return null;
        }
    }
}
