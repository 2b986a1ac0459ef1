namespace Vorax.Enemies;

/// <summary>An enemy that does not stay dead when somebody can bring it back.</summary>
public interface IRevivable
{
    PlayerEntity playerEntity { get; }

    /// <summary>Seconds that a reviver needs.</summary>
    float reviveDuration { get; }

    List<IReviver> reviverEntities { get; }

    bool isGettingRevived { get; set; }

    /// <summary>Calls the nearest reviver that is able to come.</summary>
    void RequestRevive();

    void Revive();
}
