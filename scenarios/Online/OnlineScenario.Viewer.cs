/*
 * Measures, after each step of the bench, how far the players' screens are from the truth. Compare
 * lets the viewers look, then notes the pilot's own position and the clients' clock errors. Hit
 * announces a blow through Expect, and Look makes a delay of it once that viewer's beacon shows
 * it.
 */
namespace Vorax.Scenarios;

public sealed partial class OnlineScenario
{
    private NetworkIdentity? PilotBody => pilot.World.Network?.Objects.FirstOrDefault(static body => body.IsOwned && body.Get<PlayerAvatar>() is not null);

    private void Compare()
    {
        viewers.ForEach(static viewer => viewer.Look());
        if (pilot.World.Network is { } session && PilotBody is { } body)
            path.Add(session.Time, body.Position);
        foreach (var client in bench.Clients)
        {
            if (client.World.Network is { IsConnected: true, Time: > SecondsToSettle })
                clockErrors.Add(Math.Abs(client.Offset - bench.Server.Offset));
        }
    }

    /// <summary>Compares what one player sees with what is so.</summary>
    private sealed class Viewer(OnlineScenario scenario, World world)
    {
        private readonly Queue<(double At, float Health)> hits = [];
        private Beacon? seen;

        public void Expect(float health) => hits.Enqueue((scenario.Now, health));

        public void Look()
        {
            // The truth is taken for the time that the pose shows, so lag alone is no error.
            if (scenario.PilotBody is { } body && world.Network?.Find(body.NetId)?.Get<NetworkPose>() is { } pose && scenario.path.At(pose.ShownTime) is { } truth)
                scenario.poseErrors.Add(Vector3.Distance(pose.Position, truth));
            seen ??= world.FindAny<Beacon>();
            // With 99, 98 and 97 waiting and 98 shown, two leave at once and 97 stays.
            while (seen is not null && hits.TryPeek(out var hit) && seen.health <= hit.Health)
            {
                hits.Dequeue();
                scenario.damageDelays.Add(scenario.Now - hit.At);
            }
        }
    }
}
