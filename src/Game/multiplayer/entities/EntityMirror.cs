namespace Vorax.Multiplayer;

/// <summary>
/// Makes an entity on all clients what it is on the server, by copying in each frame: a pool may have lent the object anew, and no
/// change would tell of that.
/// </summary>
public abstract class EntityMirror<T> : NetworkComponent where T : PlayerEntity
{
    protected T? Entity => field ??= Get<T>();

    /// <summary>On the server: takes over what the entity has become.</summary>
    protected abstract void CopyFrom(T entity);

    /// <summary>On a client: makes the entity what it is on the server.</summary>
    /// <param name="isNews">False for what was so before it came here: nobody sees that happen.</param>
    protected abstract void CopyTo(T entity, bool isNews);

    protected override void OnStartServer() => Copy(isNews: false);

    // The last blow falls in the frame in which the object leaves or is hidden.
    protected override void OnStopServer() => Copy(isNews: true);

    protected override void OnStartClient() => Copy(isNews: false);

    protected override void OnStopClient() => Copy(isNews: true);

    protected override void OnDisable() => Copy(isNews: true);

    protected override void OnFrame()
    {
        if (IsClient)
            Copy(isNews: true);
    }

    protected override void OnLateFrame()
    {
        if (IsServer)
            Copy(isNews: true);
    }

    private void Copy(bool isNews)
    {
        if (!IsSpawned || Entity is not { } entity)
            return;
        if (IsServer)
            CopyFrom(entity);
        // A server that has closed is neither.
        else if (IsClient)
            CopyTo(entity, isNews);
    }
}
