namespace Vorax.Engine.Desktop;

/// <summary>The driver does not understand the code of a shader; the message says where.</summary>
public sealed class ShaderFault(string message) : Exception(message);
