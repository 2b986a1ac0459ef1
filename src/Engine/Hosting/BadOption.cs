namespace Vorax.Engine;

/// <summary>The program was started with an option that makes no sense.</summary>
public sealed class BadOption(string message) : StartFailure(message);
