namespace Vorax.Engine.Desktop;

public sealed record WindowOptions
{
    public string Title { get; init; } = "Vorax";

    /// <summary>A picture, as PNG, for systems that take it from the window; others take it from the program.</summary>
    public Stream? Icon { get; init; }

    public int Width { get; init; } = 1280;

    public int Height { get; init; } = 720;

    public bool IsFullScreen { get; init; }

    /// <summary>Draws without any display: for pictures and tests.</summary>
    public bool IsOffscreen { get; init; }

    /// <summary>
    /// Gives a driver that draws in software a thread of its own, as hardware has: for measuring what drawing costs the game.
    /// </summary>
    public bool HasDriverThread { get; init; }
}
