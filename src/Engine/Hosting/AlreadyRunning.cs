namespace Vorax.Engine;

/// <summary>Another copy of the program uses the same folder.</summary>
public sealed class AlreadyRunning(string message, Exception cause) : StartFailure(message, cause);
