namespace Vorax.Multiplayer;

/// <summary>
/// Somebody whose rig is on another machine. Enemies hunt and hurt him on the server; what moves him is told to his own client.
/// </summary>
public sealed partial class RemotePlayer : PlayerBody
{
    /// <summary>Share of a new speed that counts after a second: poses come in steps.</summary>
    private const float Attention = 20;

    /// <summary>The same for how his speed changes: whoever swings does so for seconds.</summary>
    private const float SlowAttention = 6;

    /// <summary>Metres a second, each second: no rope pulls harder for long.</summary>
    private const float LargestAcceleration = 60;

    /// <summary>Seconds that a missile flies ahead of him beside that: he is quicker than any at home.</summary>
    private const float Interception = 0.2f;

    private PlayerAvatar avatar = null!;
    private Vector3 shownAt;
    private Vector3 velocity;

    /// <summary>On a server: the guns beside his pistol that somebody has handed him.</summary>
    public HashSet<PlayerHand.HandObjects> givenGuns { get; } = [];

    /// <summary>On a server: what each hand can do with them, the left one first.</summary>
    internal GunInHand[] guns { get; } = [new(), new()];

    public NetworkedPlayer? player => avatar.player;

    public override Vector3 Velocity => velocity;

    public override GameObject eyes => Object;

    public override float aimAhead => (float)Sight.LateFor(avatar.Identity?.Owner) + Interception;

    // He is shown late here, and hunted for where he is.
    public override Vector3 GetPredictedPosition(float reactionTime)
    {
        double late = Get<NetworkPose>() is { ShownTime: > 0 } pose ? World.Network!.Time - pose.ShownTime : 0;
        float time = reactionTime + (float)late;
        // What he has done in the air so far contains his weight.
        return Position + velocity * time + acceleration * (time * time / 2);
    }

    public override void Push(Vector3 push, PushKind kind)
    {
        if (!isAside)
            avatar.TellOwner(PlayerAvatar.RpcPush, (push, kind));
    }

    public override void ReleaseGrapplesOn(GameObject? whole)
    {
        var identity = whole?.GetInParents<NetworkIdentity>();
        // What nobody else knows of holds no rope of his.
        if (whole is null ? !isAside : identity is { IsSpawned: true })
            avatar.TellOwner<NetworkReference>(PlayerAvatar.RpcReleaseGrapples, identity);
    }

    public override void Warp(Pose place, Vector3 velocity)
    {
        var free = HubGrounds.Instance?.Take(place, this) ?? place;
        avatar.TellOwner(PlayerAvatar.RpcWarp, (free.Position, free.Rotation, velocity));
    }

    public override void Blind()
    {
        if (!isAside)
            avatar.TellOwner(PlayerAvatar.RpcBlind, true);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        avatar = Get<PlayerAvatar>()!;
        // What looks for players looks for this layer. On clients that is one's own rig alone.
        if (avatar.IsServer)
            Object.Layer = Layers.Player;
    }

    // No pool made him, so he begins his life himself.
    protected override void OnStart()
    {
        shownAt = Position;
        Initialize();
        lifeCycleState = LifeCycleState.Active;
        if (avatar.IsServer && HubGrounds.Instance?.At(Position) is { isBattleground: true })
            comingBack = StartRoutine(Arrive());
    }

    protected override void OnDestroy()
    {
        EndVisit();
        Cleanup();
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (avatar.player?.networkedPlayerData is not { } record)
            return;
        if (avatar.IsServer)
            WriteRecord(record);
        else
            ReadRecord(record);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (Clock.DeltaTime <= 0)
            return;
        var moved = (Position - shownAt) / Clock.DeltaTime;
        var before = velocity;
        velocity = Vector3.Lerp(moved, velocity, MathF.Exp(-Attention * Clock.DeltaTime));
        var changed = Maths.ClampLength((velocity - before) / Clock.DeltaTime, LargestAcceleration);
        acceleration = Vector3.Lerp(changed, acceleration, MathF.Exp(-SlowAttention * Clock.DeltaTime));
        shownAt = Position;
        if (avatar.IsServer && !isDown)
            GrowShield();
    }

    protected override void RegisterSelf()
    {
        // On his own client his rig stands in the place of his body.
        if (!avatar.IsOwned)
            EntityManager.Instance?.RegisterBody(this);
    }

    protected override void UnregisterSelf() => EntityManager.Instance?.UnregisterBody(this);
}
