namespace Vorax.Multiplayer;

/// <summary>Stands in for a hosting service: it plays back one game session and admits everybody, with any session id or none.</summary>
/// <param name="configurationName">Which game the session is for.</param>
public sealed class LocalHosting(string configurationName) : IHosting
{
    private readonly HashSet<string> present = [];
    private ServerProcess? awaitsSession;

    public bool awaitsPlayers => false;

    public bool checksPlayers => false;

    public string? Initialize() => null;

    public void ReportReady(ServerProcess process)
    {
        process.onReady(null);
        awaitsSession = process;
    }

    public void Update()
    {
        if (awaitsSession is not { } process)
            return;
        awaitsSession = null;
        var data = new MatchmakerData { matchmakingConfigurationArn = $"local:matchmakingconfiguration/{configurationName}" };
        process.onStartGameSession(new GameSession("local", Records.ToJson(data, isCompact: true)));
    }

    // Nobody was promised anything: whoever comes may come in.
    public bool AcceptPlayerSession(string playerSessionId, Action<string?> onAnswer)
    {
        onAnswer(present.Add(playerSessionId) ? playerSessionId : null);
        return false;
    }

    public bool RemovePlayerSession(string playerSessionId, bool mayReturn) => present.Remove(playerSessionId);

    public void Close(Action<bool> onAnswer) => onAnswer(true);

    public void ActivateGameSession() { }

    public void StartMatchBackfill(BackfillRequest request) { }

    public void StopMatchBackfill(BackfillRequest request) { }

    public void ReportEnding() { }
}
