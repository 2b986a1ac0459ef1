namespace Vorax.Engine.Desktop;

/// <summary>There is a display, but nothing that could draw the game on it.</summary>
public sealed class NoGraphics(string message) : StartFailure(message);
