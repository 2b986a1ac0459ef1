namespace Vorax.Content.Online;

/// <summary>The three objects that are one online player.</summary>
public static class PlayerObjects
{
    /// <summary>Another player; one's own light is <see cref="PlayerColors.Light"/>.</summary>
    private static readonly Color OthersLight = Color.Hex("#B9A2FF");

    private const float Health = 100;
    private const float HitRadius = 0.85f;

    private static readonly Material Halo = Style.Halo.Of(OthersLight.Lit(0.7f), 3, 0.012f);
    private static readonly Material Lights = PlayerMaterials.Shining(OthersLight);
    private static readonly Material Outline = new(Shaders.Outline);

    /// <summary>His state, which the server writes, and his own client what it knows best.</summary>
    public static readonly Template Player = new("Networked player", static player =>
    {
        player.Add<NetworkIdentity>();
        player.Add<NetworkedPlayerData>();
        player.Add<NetworkedHandData>();
        player.Add<NetworkedHandData>();
        player.Add<RemoteRope>();
        player.Add<RemoteRope>();
        player.Add<NetworkedPlayer>();
    });

    /// <summary>What his own client steers.</summary>
    public static readonly Template Controller = new("Player controller hub", static hub =>
    {
        hub.Add<NetworkIdentity>();
        hub.Add<ClientToServerDataSync>();
        hub.Add<NetworkedPlayerController>();
    });

    /// <summary>What others see.</summary>
    public static readonly Template Avatar = new("Player avatar", BuildAvatar);

    private static void BuildAvatar(GameObject body)
    {
        body.Layer = Layers.RemotePlayer;
        body.Add<NetworkIdentity>();
        body.Add<NetworkPose>().IsFromOwner = true;
        var follower = body.Add<FollowsOwnRig>();
        follower.avatar = body.Add<PlayerAvatar>();
        AddHittable(body);
        follower.look = BuildLook(body);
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

    private static GameObject BuildLook(GameObject body)
    {
        var look = new GameObject("Look", body) { Layer = Layers.RemotePlayer };
        look.Add<MeshRenderer>().Show(FlyerMeshes.Torso, PlayerMaterials.Solid, Outline);
        new GameObject("Jets", look).Add<MeshRenderer>().Show(FlyerMeshes.Jets, Lights);
        var limbs = look.Add<FlyerLimbs>();
        limbs.arms = AddPart(look, FlyerMeshes.Arms, new Vector3(0, 0, 0.45f));
        limbs.head = AddPart(look, FlyerMeshes.Head, new Vector3(0, 0.02f, 0.74f));
        limbs.wings = AddPart(look, FlyerMeshes.Wings, Vector3.Zero);
        new GameObject("Visor", limbs.head).Add<MeshRenderer>().Show(FlyerMeshes.Visor, Lights);
        Style.Halo.AddTo(look, Halo);
        AddTrail(look);
        return look;
    }

    private static GameObject AddPart(GameObject look, Mesh form, Vector3 joint)
    {
        var part = new GameObject(form.Name, look) { LocalPosition = joint };
        part.Add<MeshRenderer>().Show(form, PlayerMaterials.Solid, Outline);
        return part;
    }

    private static void AddTrail(GameObject look)
    {
        var trail = new GameObject("Trail", look) { LocalPosition = new(0, 0.2f, -0.4f) }.Add<TrailRenderer>();
        trail.Time = 0.9f;
        trail.PointDistance = 0.8f;
        trail.Width = Curve.Linear(0, 0.28f, 1, 0.02f);
        trail.Colors = new ColorGradient(OthersLight.Lit(1.6f).WithAlpha(0.8f), OthersLight.WithAlpha(0));
    }
}
