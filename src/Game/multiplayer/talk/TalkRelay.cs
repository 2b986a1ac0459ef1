namespace Vorax.Multiplayer;

/// <summary>On the server: passes speech on to whoever is near enough and wants to hear it. It keeps none of it.</summary>
public sealed class TalkRelay : Component
{
    /// <summary>Each player's list of those whom he does not hear; the server needs only those who may come.</summary>
    public const int MostMuted = 256;

    /// <summary>A little more than speech needs: clocks differ, and packets come in heaps.</summary>
    private const double MostPerSecond = SpeechFormat.PacketsPerSecond * 1.1;
    private const double MostAtOnce = SpeechFormat.PacketsPerSecond / 2;

    private readonly Dictionary<Connection, Visitor> visitors = [];

    /// <summary>Packets of those who sent more than anybody says.</summary>
    public int refused { get; private set; }

    protected override void OnStart()
    {
        if (World.Network is not { IsServer: true } server)
            return;
        server.Handle<SpeechMessage>(PassOn);
        server.Handle<HearingMessage>(Learn);
    }

    protected override void OnDestroy()
    {
        if (World.Network is not { IsServer: true } server)
            return;
        server.StopHandling<SpeechMessage>();
        server.StopHandling<HearingMessage>();
    }

    private void PassOn(Connection sender, SpeechMessage message)
    {
        if (sender.Player?.Get<PlayerAvatar>() is not { player: { Identity: { } record } speaker } mouth)
            return;
        if (!VisitorOf(sender).MaySpeak(Clock.UnscaledTime))
        {
            refused++;
            return;
        }
        ulong identity = speaker.networkedPlayerData.platformUserID;
        var heard = new SpeechMessage(record.NetId, message.number, message.speech);
        foreach (var listener in World.Network!.Connections)
        {
            if (listener != sender && listener is { IsReady: true, Player: { } ears } && Vector3.Distance(ears.Position, mouth.Position) < Talk.Earshot
                && VisitorOf(listener).Hears(identity))
                listener.Send(heard, isReliable: false);
        }
    }

    private void Learn(Connection sender, HearingMessage wish)
    {
        var muted = VisitorOf(sender).Muted;
        if (!wish.isMuted)
            muted.Remove(wish.player);
        else if (muted.Count < MostMuted)
            muted.Add(wish.player);
    }

    private Visitor VisitorOf(Connection connection)
    {
        if (visitors.TryGetValue(connection, out var visitor))
            return visitor;
        foreach (var other in visitors.Keys)
        {
            if (!other.IsOpen)
                visitors.Remove(other);
        }
        return visitors[connection] = new Visitor();
    }

    private sealed class Visitor
    {
        public readonly HashSet<ulong> Muted = [];
        private double left = MostAtOnce;
        private double refilledAt;

        public bool Hears(ulong speaker) => !Muted.Contains(speaker) && !Muted.Contains(HearingMessage.Everybody);

        public bool MaySpeak(double now)
        {
            left = Math.Min(left + (now - refilledAt) * MostPerSecond, MostAtOnce);
            refilledAt = now;
            if (left < 1)
                return false;
            left--;
            return true;
        }
    }
}
