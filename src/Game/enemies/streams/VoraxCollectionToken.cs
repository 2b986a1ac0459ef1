/*
 * Calls up a pickup, hangs it on the unit and listens for two events: that somebody begins to draw
 * it in, or that it is cleaned up. Either one frees the token and despawns the unit. If the unit
 * goes first, Cleanup takes the token with it.
 */
namespace Vorax.Enemies;

/// <summary>A unit that carries a token along its stream. As soon as somebody draws the token in, the unit is gone.</summary>
public sealed class VoraxCollectionToken : VoraxUnit
{
    /// <summary>Carries a <see cref="Pickup"/>.</summary>
    public Template? collectionTokenPrefab;

    private readonly Action<Pickup> tokenCleanup;

    public VoraxCollectionToken() => tokenCleanup = CollectionToken_OnCleanup;

    public Pickup? collectionToken { get; private set; }

    public override void Initialize()
    {
        base.Initialize();
        if (CallUp(collectionTokenPrefab, Vector3.Zero, Quaternion.Identity)?.Get<Pickup>() is not { } token)
            return;
        collectionToken = token;
        token.Object.SetParent(Object);
        token.Position = Position;
        token.onFollowBegin.Add(CollectionToken_onFollowBegin);
        token.OnCleanup += tokenCleanup;
    }

    public override void Cleanup()
    {
        base.Cleanup();
        if (collectionToken is not { } token)
            return;
        // Unhooked before it is despawned; otherwise its own cleanup would come back through LetGo
        // and despawn this unit again.
        ReleaseCollectionToken();
        SimplePool.Despawn(token.Object);
    }

    public void ReleaseCollectionToken()
    {
        if (collectionToken is not { } token)
            return;
        // After LetGo this is null, so Cleanup leaves a token that is being drawn in alone.
        collectionToken = null;
        token.onFollowBegin.Remove(CollectionToken_onFollowBegin);
        token.OnCleanup -= tokenCleanup;
        token.Object.SetParent(null);
    }

    private void CollectionToken_onFollowBegin(GameObject collector) => LetGo();

    private void CollectionToken_OnCleanup(Pickup pickup) => LetGo();

    private void LetGo()
    {
        ReleaseCollectionToken();
        SimplePool.Despawn(Object);
    }
}
