/*
 * Assembles the campaign's player as a template: a physical body, a play space with head and two
 * hands, every weapon of the catalogue in each hand, and the views, sounds and menus around them.
 * Build runs the steps in an order that matters: the body comes first, the play space before what
 * hangs in it, and the reach and the pause screen after the layers are set. Preload fills pools
 * for the effects that the rig uses, and AddBooster serves places apart from the rig.
 */
using Vorax.Content.Hud;
using Vorax.Content.Menus;
using Vorax.Content.Sounds;
using Vorax.Content.Weapons;

namespace Vorax.Content.Player;

/// <summary>The player of the campaign with everything he carries.</summary>
public static class PlayerRig
{
    private const float BodyRadius = 0.45f;
    private const float Health = 10;

    /// <summary>Walls push it back at 30 to 45 metres a second.</summary>
    private const float BodyMass = 50;

    /// <summary>What counts as flown into, for ramming and collecting.</summary>
    private const float ReachRadius = 1.5f;

    /// <summary>
    /// Holds Build as a recipe; each rig made from it gets its own objects, while meshes and
    /// tunings in static fields are shared.
    /// </summary>
    public static readonly Template Template = new("PlayerController", Build);

    /// <summary>What the player throws and shoots all the time.</summary>
    public static void Preload(PreloadOnStart pools)
    {
        pools.Add(HookAndRope.Hook, 2);
        pools.Add(HookAndRope.Rope, 2);
        pools.Add(HookAndRope.Bite, 4);
        pools.Add(HookAndRope.Sparks, 2);
        pools.Add(ShotEffects.MuzzleFlash, 4);
        pools.Add(ShotEffects.Trail, 8);
        pools.Add(ShotEffects.StreakTrail, 8);
        pools.Add(StoneImpact.Template, 16);
        pools.Add(ShotEffects.Ram, 3);
        pools.Add(ShotEffects.BlinkEnd, 2);
    }

    private static void Build(GameObject rig)
    {
        // Has to come before the play space is handed to DeskHands further down, for it is what
        // adds that component.
        AddBody(rig);
        var playSpace = new GameObject("Play space", rig);
        rig.Add<SetCorrectCameraHeight>().m_CameraFloorOffsetObject = playSpace;

        var player = rig.Add<GrapplePlayer>();
        player.healthMax = Health;
        player.meleeImpactPrefab = ShotEffects.Ram;
        player.blinkImpactPrefab = ShotEffects.BlinkEnd;
        // Both hands hang in the play space, like the head, so the three move together when it is
        // moved.
        player.handLeft = BuildHand(playSpace, InputManager.Hand.LeftHand);
        player.handRight = BuildHand(playSpace, InputManager.Hand.RightHand);
        player.hmdTransform = new GameObject("Head", playSpace);
        player.hmdTransform.Add<TrackedPose>().part = TrackedPose.Parts.Head;
        player.hmdCamera = player.hmdTransform.Add<Camera>();
        // AddBody runs before there is a play space, so DeskHands gets it only here.
        rig.Get<DeskHands>()!.playSpace = playSpace;

        rig.Add<PlayerHookedCombatState>().player = player;
        new GameObject("Pause menu", rig).Add<PauseMenuController>();
        AddSkin(rig);
        AddWind(rig, player);
        AddCrosshair(rig, player);
        rig.Add<HeadsetHapticsUtility>();
        rig.Add<FeltMoments>().player = player;
        rig.Add<UIRaycaster>().player = player;
        CampaignHud.AddTo(rig, player);
        SoundManagers.AddToPlayer(rig);
        // Puts everything built so far on the player's layer. What needs a layer of its own is
        // added afterwards: earlier, the reach would lose Layers.Trigger here.
        rig.SetLayerBelow(Layers.Player);
        AddReach(rig);
        PauseScreen.AddTo(rig);
    }

    private static void AddSkin(GameObject rig)
    {
        var skin = rig.Add<PlayerHandMaterialController>();
        // The same material that HeldGun puts on the fingers of each gun in this world, so a
        // change to it shows on all of them.
        skin.handMaterial = PlayerMaterials.Skin;
        // One texture of a single colour for each tone, in the order of SkinTones. That is enough,
        // since the skin shader reads only the middle of its texture.
        skin.diffuseTextures = [.. PlayerColors.SkinTones.Select(static tone => Texture.OfOneColor("Skin", tone.R, tone.G, tone.B, byte.MaxValue))];
    }

    private static void AddWind(GameObject rig, GrapplePlayer player)
    {
        var wind = new GameObject("Wind", rig).Add<ParticleSystem>();
        wind.Look = ParticleLook.Spark;
        wind.Stretch = 0.22f;
        wind.PreparedRoom = SpeedView.MostStreaks;
        // Streaks fade in over the first quarter of their life and out over the last fifth, so
        // none pops up or breaks off before the eye.
        wind.ColorOverLife = new ColorGradient((0, Color.Clear), (0.25f, Color.White), (0.8f, Color.White), (1, Color.Clear));
        var view = rig.Add<SpeedView>();
        view.player = player;
        view.wind = wind;
        view.windColor = PlayerColors.Wind;
    }

    /// <summary>What the player sees of his booster, in a place that has one.</summary>
    public static void AddBooster(GameObject place)
    {
        var jets = new GameObject("Booster", place).Add<ParticleSystem>();
        jets.Look = ParticleLook.Spark;
        jets.Stretch = 0.012f;
        jets.PreparedRoom = BoosterView.MostSparks;
        // Unlike the wind, sparks are at their brightest when they leave and only fade.
        jets.ColorOverLife = new ColorGradient((0, Color.White), (1, Color.Clear));
        var view = place.Add<BoosterView>();
        view.jets = jets;
        view.color = PlayerColors.Light.Lit(1.6f);
    }

    private static void AddCrosshair(GameObject rig, GrapplePlayer player)
    {
        var crosshair = rig.Add<Crosshair>();
        crosshair.player = player;
        crosshair.hookColor = PlayerColors.Light;
        crosshair.zipColor = PlayerColors.Heat;
        crosshair.enemyColor = PlayerColors.Danger;
        var hints = rig.Add<Hints>();
        hints.player = player;
        hints.keyColor = PlayerColors.Light;
    }

    private static void AddReach(GameObject rig)
    {
        // Centred at half the body's height like the capsule, so at that height it reaches 1.05
        // beyond the body's radius of 0.45.
        var reach = new GameObject("Reach", rig) { Layer = Layers.Trigger, LocalPosition = new Vector3(0, GrapplePlayer.BodyHeight / 2, 0) };
        var sphere = reach.Add<SphereCollider>();
        // A trigger reports what it touches without pushing it; as a solid sphere it would keep
        // the player away from walls.
        sphere.IsTrigger = true;
        sphere.Radius = ReachRadius;
    }

    private static void AddBody(GameObject rig)
    {
        var body = rig.Add<Body>();
        body.Drag = GrapplePlayer.DragInTheAir;
        // Collisions must not tip the capsule over, and continuous detection keeps fast flight
        // from skipping through thin walls. Being kinematic, the body as built is not moved by
        // gravity or forces.
        body.FreezeRotation = true;
        body.Continuous = true;
        body.Kinematic = true;
        body.Friction = 0.1f;
        body.Mass = BodyMass;
        var solid = rig.Add<CapsuleCollider>();
        solid.Radius = BodyRadius;
        solid.Height = GrapplePlayer.BodyHeight;
        // Raised by half its height, so that the origin of the rig lies at the feet.
        solid.Center = new Vector3(0, GrapplePlayer.BodyHeight / 2, 0);
        // Before the rig itself: in each step the hands move first.
        rig.Add<DeskHands>();
    }

    private static PlayerHand BuildHand(GameObject playSpace, InputManager.Hand side)
    {
        bool isLeft = side == InputManager.Hand.LeftHand;
        var hand = new GameObject(isLeft ? "Left hand" : "Right hand", playSpace);
        hand.Add<TrackedPose>().part = isLeft ? TrackedPose.Parts.LeftHand : TrackedPose.Parts.RightHand;
        // ToArray builds the guns at once and only once; the bare query would build none until it
        // was read, and a new set at each reading.
        var guns = WeaponCatalogue.All.Select(weapon => weapon.AddTo(hand, playSpace, side)).ToArray();
        new GameObject("Empty hand", hand).Add<EmptyHand>();
        var holder = hand.Add<PlayerHand>();
        holder.hand = side;
        // The effect sits on the first gun of the catalogue, which therefore must not be empty.
        holder.weaponSwitchVFX = SwitchEffect.AddTo(guns[0].Object, side);
        return holder;
    }
}
