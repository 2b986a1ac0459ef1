namespace Vorax.Multiplayer;

// A player who flies into an enemy: his own screen shows it at once, the server decides.
public sealed partial class NetworkedEnemyData
{
    /// <summary>Beside both bodies: a player's own width, and as long as a physics step may move him on.</summary>
    private const float Beside = 1.4f;
    private const float SecondsOfFlight = 0.025f;

    /// <summary>By so much a report may exceed his true speed.</summary>
    private const float SpeedTolerance = 10;
    private const double SecondsBetween = 0.3;
    private const double Ahead = 0.05;
    private const double SpeedMeasured = 0.05;
    private const float LengthTolerance = 0.01f;

    private static readonly Call<NetworkedEnemyData, (NetworkReference Who, Vector3 Direction, float Speed, bool Blinked, double Moment, ushort Age, ushort Number)> CmdTriggerMelee =
        new("CmdTriggerMelee", From.Anybody, static (enemy, ram, sender) => enemy.HearRam(new Ram(ram.Who, ram.Direction, ram.Speed, ram.Blinked, ram.Moment, ram.Age, ram.Number), sender));

    private (uint Who, ushort Number, double At) lastRam;

    /// <param name="Number">Of a body that it carries; 0: itself.</param>
    private readonly record struct Ram(NetworkReference Who, Vector3 Direction, float Speed, bool Blinked, double Moment, ushort Age, ushort Number);

    /// <summary>On the client of whoever flies into it.</summary>
    /// <param name="number">When he has met a body that it carries.</param>
    public void TriggerMelee(Vector3 direction, float speed, bool blinked, int number = 0)
    {
        if (Identity is { IsSpawned: true } identity && EntityManager.Instance?.networkedPlayer?.Identity is { } player)
            CmdTriggerMelee.Send(this, (player, direction, speed, blinked, World.Network!.Time, Sight.AgeOf(identity, World.Network.Time), (ushort)number));
    }

    private void HearRam(in Ram ram, Connection sender)
    {
        if (sender.Player is { } body && body.Get<PlayerAvatar>()?.player?.Identity?.NetId == ram.Who.Id && ram.Moment <= World.Network!.Time + Ahead)
            StartRoutine(Judge(ram, sender, body));
    }

    // His own places come after his report, and those of a dash after it has struck.
    private IEnumerator<Wait> Judge(Ram ram, Connection sender, NetworkIdentity body)
    {
        double until = ram.Moment + (ram.Blinked ? SpeedMeasured : 0);
        for (double end = World.Network!.Time + Threats.LongestWait; body.Exists() && body.PlacesUntil < until && World.Network.Time < end;)
            yield return Wait.Frame;
        if (!body.Exists() || body.Get<PlayerBody>() is not { isAlive: true } player || Find(ram.Number) is not { isAlive: true } enemy || !IsTrue(ram, sender, body, enemy))
            yield break;
        lastRam = (ram.Who.Id, ram.Number, ram.Moment);
        player.Ram(enemy, ram.Direction, ram.Speed, ram.Blinked);
    }

    private GrappleEnemy? Find(ushort number) => number > 0 ? Get<IBodies>()?.Find(number) as GrappleEnemy : Get<GrappleEnemy>();

    private bool IsTrue(in Ram ram, Connection sender, NetworkIdentity body, GrappleEnemy enemy)
    {
        if (lastRam.Who == ram.Who.Id && lastRam.Number == ram.Number && Math.Abs(ram.Moment - lastRam.At) < SecondsBetween)
            return false;
        double seen = ram.Number > 0 && Get<IBodies>() is { areSeenLate: false } ? ram.Moment : Sight.MomentOf(sender, Identity!, ram.Moment, ram.Age);
        if (body.PlaceAt(ram.Moment) is not { } there || body.PlaceAt(ram.Moment - SpeedMeasured) is not { } before
            || Identity!.PlaceAt(seen, ram.Number) is not { } struck)
            return false;
        // A dash is at full speed at once: whoever meets somebody near has hardly moved by then.
        var after = ram.Blinked ? body.PlaceAt(ram.Moment + SpeedMeasured) ?? there : there;
        float way = Math.Max(Vector3.Distance(there.Position, before.Position), Vector3.Distance(there.Position, after.Position));
        float speed = way / (float)SpeedMeasured;
        float most = ram.Blinked ? GrapplePlayer.blinkSpeed : speed + SpeedTolerance;
        return Math.Abs(ram.Direction.Length() - 1) < LengthTolerance
            && Ramming.IsFastEnough(speed + SpeedTolerance) && ram.Speed >= Ramming.HitSpeed(0) && ram.Speed <= Ramming.HitSpeed(most)
            && Vector3.Distance(there.Position, struck.Position) <= Sight.ReachOf(enemy.activeShield.OrNone() is { isAlive: true } shield ? shield : enemy) + Beside + speed * SecondsOfFlight;
    }
}
