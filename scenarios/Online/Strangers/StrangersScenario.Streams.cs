using Vorax.Content.Enemies;

namespace Vorax.Scenarios;

// A server may say of a stream that any number of units fly in it.
public sealed partial class StrangersScenario
{
    private const double LongestGuestFrame = 100;
    private const double SecondsOfHonestRun = 8;
    private const double SecondsOfLongRun = 5;

    private void SendEndlessRuns()
    {
        double longest = 0;
        // All at once, and begun so long ago that nearly all have passed.
        foreach (double ago in (double[])[0, 6000])
        {
            using var server = new HostileServer();
            var stream = server.Spawn(StreamTemplates.Round).Get<VoraxEnemy>()!;
            // What the guest has never seen costs him its first frame in any game.
            server.Run(SecondsOfHonestRun);
            stream.Enabled = false;
            typeof(VoraxEnemy).GetProperty(nameof(VoraxEnemy.run))!.SetValue(
                stream, stream.run with { Start = server.Guest.Session.Time - ago, Count = StreamRun.Endless, IsPrewarmed = ago == 0 });
            server.Forget();
            server.Run(SecondsOfLongRun);
            longest = Math.Max(longest, server.LongestFrame);
        }
        Figure("guest_freeze", longest, $"ms, the longest frame of a guest whose server sends a run of {StreamRun.Endless} units");
        Check("guest_freeze", longest < LongestGuestFrame, $"{longest:0} ms");
    }
}
