namespace Vorax.Multiplayer;

/// <summary>Runs the hub that online players share. It exists exactly while that scene does.</summary>
public sealed class GameManager : PerformantSingleton<GameManager>
{
    protected override void Initialize() { }
}
