using Vorax.Engine;

namespace Vorax.Multiplayer;

/// <summary>The body of an entity that others see and hit.</summary>
public interface IAvatar
{
    GameObject transform { get; }

    IEntity? entity { get; }

    /// <summary>Of the entity's object.</summary>
    NetworkIdentity? entityNetIdentity { get; }

    /// <summary>Of the body's object.</summary>
    NetworkIdentity? netIdentity { get; }

    void FlashHit(bool predictedDebug);

    void SetPointOfInterest(bool active);
}
