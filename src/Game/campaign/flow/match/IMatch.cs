namespace Vorax.Campaign;

/// <summary>What all that lives may ask the running match, at home and online.</summary>
public interface IMatch : IAnnouncedMatch
{
    /// <summary>The match of the present scene, if it has one.</summary>
    static IMatch? Now => GameManager.Instance;

    /// <summary>The level has been presented.</summary>
    event Action<LevelData?>? OnGameReady;

    event Action<LevelData?>? OnGameStart;

    event Action<LevelData?, GameManager.GameCompleteCondition>? OnGameComplete;

    /// <summary>The view is dark and the player stands at the start point.</summary>
    event Action? OnResetPlayerFadedOut;

    /// <summary>It is over.</summary>
    bool isComplete { get; }

    /// <summary>Ends the match. Only the first reason counts.</summary>
    void EndGame(GameManager.GameCompleteCondition why);

    /// <summary>Whether somebody may hurt somebody else, and how much of it counts.</summary>
    bool Lets(ref Blow blow);
}
