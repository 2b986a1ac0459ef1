using Vorax.Content.Weapons;

namespace Vorax.Content.Online;

/// <summary>The three objects that are one online player.</summary>
public static class PlayerObjects
{
    private const float Health = 100;
    private const float HitRadius = 0.85f;

    /// <summary>His state, which the server writes, and his own client what it knows best.</summary>
    public static readonly Template Player = new("Networked player", static player =>
    {
        player.Add<NetworkIdentity>();
        player.Add<NetworkedPlayerData>();
        player.Add<NetworkedHandData>();
        player.Add<NetworkedHandData>();
        AddRope(player);
        AddRope(player);
        player.Add<NetworkedPlayer>();
    });

    /// <summary>What his own client steers.</summary>
    public static readonly Template Controller = new("Player controller hub", static hub =>
    {
        hub.Add<NetworkIdentity>();
        hub.Add<NetworkedPlayerController>();
        hub.Add<NetworkedActivityController>();
        hub.Add<NetworkedXPController>();
    });

    /// <summary>What others see.</summary>
    public static readonly Template Avatar = new("Player avatar", BuildAvatar);

    private static void AddRope(GameObject player)
    {
        var rope = player.Add<RemoteRope>();
        rope.ropePrefab = HookAndRope.OthersRope;
        rope.hookPrefab = HookAndRope.OthersHook;
    }

    private static void BuildAvatar(GameObject body)
    {
        body.Layer = Layers.RemotePlayer;
        body.Add<NetworkIdentity>();
        body.Add<NetworkPose>().IsFromOwner = true;
        var follower = body.Add<FollowsOwnRig>();
        follower.avatar = body.Add<PlayerAvatar>();
        body.Add<BoosterSound>().avatar = follower.avatar;
        AddHittable(body);
        follower.look = FlyerTemplate.AddTo(body);
    }

    // As large as a player is to those who hunt him at home, about his own middle.
    private static void AddHittable(GameObject body)
    {
        body.Add<Body>().Kinematic = true;
        body.Add<SphereCollider>().Radius = HitRadius;
        var life = body.Add<RemotePlayer>();
        life.healthMax = Health;
        life.burst = PlayerLife.Burst;
        life.shell = PlayerLife.AddShell(body);
    }
}
