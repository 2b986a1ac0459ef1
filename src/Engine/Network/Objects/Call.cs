namespace Vorax.Engine;

/// <summary>Who may call something on the server.</summary>
public enum From
{
    /// <summary>The client that steers the object.</summary>
    Owner,

    /// <summary>Every client; the handler has to judge the sender.</summary>
    Anybody,
}

/// <summary>Where the server calls something.</summary>
public enum To
{
    /// <summary>On every client.</summary>
    All,

    /// <summary>On every client but the one that steers the object.</summary>
    Others,

    /// <summary>On the client named with the call.</summary>
    One,
}

/// <summary>
/// Something that one peer does on another's copy of an object. Declare it as a static field of the component; several arguments
/// are a tuple. What was set on the object before arrives before.
/// </summary>
public sealed class Call<TTarget, TArguments> : NetworkCall where TTarget : NetworkComponent
{
    private readonly Action<TTarget, TArguments, Connection> handler;

    public Call(string name, From from, Action<TTarget, TArguments, Connection> handler) : base(name, from)
    {
        Wire<TArguments>.Check();
        this.handler = handler;
    }

    public Call(string name, From from, Action<TTarget, TArguments> handler) : this(name, from, Unaware(handler)) { }

    public Call(string name, To to, Action<TTarget, TArguments> handler) : base(name, to)
    {
        Wire<TArguments>.Check();
        this.handler = Unaware(handler);
    }

    /// <param name="one">The client to call, for calls to one.</param>
    public void Send(TTarget target, TArguments arguments, Connection? one = null)
    {
        if (Begin(target) is not { } writer)
            return;
        writer.Write(arguments);
        Finish(target, writer, one);
    }

    internal override Type Target => typeof(TTarget);

    internal override Type Arguments => typeof(TArguments);

    internal override void Invoke(NetworkComponent target, NetworkReader reader, Connection sender)
    {
        var arguments = reader.Read<TArguments>();
        if (reader.IsWhole)
            handler((TTarget)target, arguments, sender);
    }

    private static Action<TTarget, TArguments, Connection> Unaware(Action<TTarget, TArguments> handler) =>
        (target, arguments, _) => handler(target, arguments);
}

/// <summary>The same without arguments.</summary>
public sealed class Call<TTarget> : NetworkCall where TTarget : NetworkComponent
{
    private readonly Action<TTarget, Connection> handler;

    public Call(string name, From from, Action<TTarget, Connection> handler) : base(name, from) => this.handler = handler;

    public Call(string name, From from, Action<TTarget> handler) : base(name, from) => this.handler = Unaware(handler);

    public Call(string name, To to, Action<TTarget> handler) : base(name, to) => this.handler = Unaware(handler);

    /// <param name="one">The client to call, for calls to one.</param>
    public void Send(TTarget target, Connection? one = null)
    {
        if (Begin(target) is { } writer)
            Finish(target, writer, one);
    }

    internal override Type Target => typeof(TTarget);

    internal override Type Arguments => typeof(void);

    internal override void Invoke(NetworkComponent target, NetworkReader reader, Connection sender)
    {
        if (reader.IsWhole)
            handler((TTarget)target, sender);
    }

    private static Action<TTarget, Connection> Unaware(Action<TTarget> handler) => (target, _) => handler(target);
}
