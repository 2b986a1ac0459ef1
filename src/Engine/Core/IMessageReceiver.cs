namespace Vorax.Engine;

/// <summary>A component that answers messages sent by name with <see cref="GameObject.Send"/>.</summary>
public interface IMessageReceiver
{
    void Receive(string message, object? argument);
}
