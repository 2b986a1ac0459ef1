namespace Vorax.Engine;

/// <summary>The game cannot start on this machine. The message is one sentence that tells the player what to do.</summary>
public class StartFailure(string message, Exception? cause = null) : Exception(message, cause);
