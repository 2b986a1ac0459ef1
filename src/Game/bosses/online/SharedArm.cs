namespace Vorax.Bosses;

/// <summary>
/// Bends an arm of the maw alike on all screens. How it bends depends on how it was bent before, so that no two machines would come to the
/// same by themselves; and whoever shoots at its glands must find them where he sees them.
/// </summary>
public sealed class SharedArm : NetworkComponent
{
    private const double SecondsBetween = 0.05;

    /// <summary>Down, it soon lies still.</summary>
    private const double SecondsToLieStill = 3;

    /// <summary>When news are late it goes on as it did, for so many steps.</summary>
    private const double FarthestAhead = 4;

    private const int Kept = 16;

    private static readonly Call<SharedArm, ArmBend> RpcBend = new("RpcBend", To.All, static (arm, bend) => arm.Hear(bend));

    private readonly ArmBend[] heard = new ArmBend[Kept];
    private int count;
    private double next;
    private double lastUp;
    private NetworkPose? host;

    private MawBossTentacle? Tentacle => field ??= Get<MawBossTentacle>();

    protected override void OnStopClient() => count = 0;

    protected override void OnLateFrame()
    {
        if (!IsSpawned || Tentacle?.tentacleMovementController is not { } movement)
            return;
        if (IsServer)
            Tell(movement, World.Network!.Time);
        else if (count > 0)
            Show(movement, (host ??= Object.GetInParents<NetworkPose>()) is { ShownTime: > 0 } shown ? shown.ShownTime : World.Network!.Time);
    }

    private void Tell(TentacleMovementController movement, double now)
    {
        if (!Tentacle!.incapacitated)
            lastUp = now;
        if (now < next || now > lastUp + SecondsToLieStill)
            return;
        next = now + SecondsBetween;
        RpcBend.Send(this, ArmBend.Of(movement, now));
    }

    private void Hear(in ArmBend bend)
    {
        if (count == Kept)
            Array.Copy(heard, 1, heard, 0, --count);
        heard[count++] = bend;
    }

    private void Show(TentacleMovementController movement, double time)
    {
        int after = 0;
        while (after < count - 1 && heard[after].Time < time)
            after++;
        ref readonly var to = ref heard[after];
        ref readonly var from = ref heard[Math.Max(0, after - 1)];
        double between = to.Time - from.Time;
        ArmBend.Show(movement, from, to, between > 0 ? (float)Math.Clamp((time - from.Time) / between, 0, FarthestAhead) : 1);
    }
}
