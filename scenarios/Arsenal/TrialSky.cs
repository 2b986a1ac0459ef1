using Vorax.Content.Player;

namespace Vorax.Scenarios;

/// <summary>An empty sky with one player in it, at home or high over a hub.</summary>
internal sealed class TrialSky : IDisposable
{
    private const float FrameRate = 60;

    /// <summary>None at home.</summary>
    private readonly Bench? bench;

    private double now;

    public TrialSky(int seed)
    {
        Player = Judge = new Machine(seed, FrameRate, now);
        using var turn = Player.World.Enter();
        SwarmArena.AddRules(hasMatch: false);
        var rig = PlayerRig.Template.Create(new Vector3(0, 100, 0)).Get<GrapplePlayer>()!;
        rig.state = GrapplePlayer.PlayerState.Play;
        rig.immuneToFallThreshold = true;
    }

    /// <param name="seed">Of all chance.</param>
    /// <param name="roundTrip">Seconds to the server and back.</param>
    public TrialSky(int seed, float roundTrip)
    {
        bench = new Bench(seed);
        bench.Open();
        bench.Quieten();
        Judge = bench.Server;
        Player = bench.Add(roundTrip, loss: 0);
        bench.Join(Player);
        bench.AwaitAll();
    }

    public bool IsOnline => bench is not null;

    /// <summary>Whose player shoots.</summary>
    public Machine Player { get; }

    /// <summary>Where it is decided who is hurt.</summary>
    public Machine Judge { get; }

    public int Faults => Player.World.Faults + (IsOnline ? Judge.World.Faults : 0);

    /// <summary>Whether players meet that kind there.</summary>
    public bool Knows(Template kind) => !IsOnline || Judge.World.Network!.Templates.IsShared(kind);

    /// <summary>False when that did not come true in time.</summary>
    public bool RunUntil(Func<bool> condition, double longest)
    {
        if (bench is not null)
            return bench.RunUntil(condition, longest);
        for (double end = now + longest; now < end && !condition();)
            Player.StepUntil(now += 1 / FrameRate);
        return condition();
    }

    public void Dispose()
    {
        if (bench is null)
            Player.World.Dispose();
        else
            bench.Dispose();
    }
}
