namespace Vorax.Multiplayer;

/// <summary>Stands in for a hosting service: it plays back one game session and admits everybody with any session id.</summary>
/// <param name="configurationName">Which game the session is for.</param>
public sealed class LocalHosting(string configurationName) : IHosting
{
    private readonly HashSet<string> present = [];
    private ServerProcess? awaitsSession;

    public string? Initialize() => null;

    public void ReportReady(ServerProcess process)
    {
        process.OnReady(null);
        awaitsSession = process;
    }

    public void Update()
    {
        if (awaitsSession is not { } process)
            return;
        awaitsSession = null;
        var data = new MatchmakerData { matchmakingConfigurationArn = $"local:matchmakingconfiguration/{configurationName}" };
        process.OnStartGameSession(new GameSession("local", Records.ToJson(data, isCompact: true)));
    }

    public bool AcceptPlayerSession(string playerSessionId) => present.Add(playerSessionId);

    public bool RemovePlayerSession(string playerSessionId) => present.Remove(playerSessionId);

    public void ActivateGameSession() { }

    public void StartMatchBackfill(BackfillRequest request) { }

    public void StopMatchBackfill(BackfillRequest request) { }

    public void ReportEnding() { }
}
