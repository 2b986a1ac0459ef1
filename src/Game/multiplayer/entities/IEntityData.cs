namespace Vorax.Multiplayer;

/// <summary>The state of an entity, apart from its rules: the same rules run over what the server owns and over what is local.</summary>
public interface IEntityData
{
    public enum LifeCycleState
    {
        /// <summary>In the pool, or dead and cleaned up.</summary>
        Inactive = 0,

        /// <summary>Spawning in.</summary>
        Activating = 1,

        /// <summary>Alive: the only state that takes damage.</summary>
        Active = 2,

        /// <summary>Dying or leaving.</summary>
        Deactivating = 3,
    }

    public delegate void FloatValueChangedHandler(float value);

    public delegate void BoolValueChangedHandler(bool value);

    public delegate void LifeCycleStateChangedHandler(IEntity? entity, LifeCycleState lifeCycleState);

    IEntity? owner { get; }

    LifeCycleState lifeCycleState { get; set; }

    float health { get; set; }

    float healthMax { get; set; }

    bool isInvulnerable { get; set; }

    bool isLocal { get; }

    bool isNetworked { get; }

    /// <summary>True where decisions about the entity are made.</summary>
    bool isLocalOrServer { get; }

    bool isPlayer { get; }

    event FloatValueChangedHandler? OnHealthChanged;

    event FloatValueChangedHandler? OnHealthMaxChanged;

    event BoolValueChangedHandler? OnIsInvulnerableChanged;

    event LifeCycleStateChangedHandler? OnLifeCycleStateChanged;
}
