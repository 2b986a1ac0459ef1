namespace Vorax.Campaign;

/// <summary>Takes events of use. It sends them in the background, or loses them: the game never waits.</summary>
public interface IAnalyticsSink
{
    void Log(string name, IReadOnlyDictionary<string, object> properties);
}
