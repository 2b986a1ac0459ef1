using System.Numerics;
using Vorax.Campaign;
using Vorax.Campaign.Weapons;
using Vorax.Engine;
using Vorax.Weapons;

namespace Vorax.Content.Player;

/// <summary>
/// The gun that never runs dry. The hand holds it near its front, where hook and bullets leave: rope and shots go exactly
/// where the hand points.
/// </summary>
internal static class PistolTemplate
{
    // The runway at the start of a level needs the rope to leave no farther ahead than this.
    private static readonly Vector3 RopeStart = new(0, -0.03f, 0.1f);
    private static readonly Vector3 Muzzle = new(0, 0, 0.09f);

    private static readonly GunData Tuning = new()
    {
        bulletSettings = new BulletSettings
        {
            hitMask = Layers.Mask(Layers.Default, Layers.Obstacle, Layers.Environment, Layers.HookPoint, Layers.Enemy, Layers.Shield),
            spread = 0.1f,
        },
        bulletTrailPrefab = ShotEffects.Trail,
        muzzleFlashPrefab = ShotEffects.MuzzleFlash,
    };

    private static readonly Mesh Body = BuildBody();
    private static readonly Mesh Lights = BuildLights();

    public static void AddTo(GameObject hand, InputManager.Hand side)
    {
        var gun = new GameObject("Pistol", hand);
        var shown = new GameObject("Model", gun);
        shown.Add<MeshRenderer>().Show(Body, PlayerMaterials.Solid);
        new GameObject("Lights", shown).Add<MeshRenderer>().Show(Lights, PlayerMaterials.Glow);
        var hook = new GameObject("Hook", shown) { LocalPosition = RopeStart };
        HookAndRope.AddHookMesh(hook);

        var pistol = gun.Add<Pistol>();
        pistol.hand = side;
        pistol.gunData = Tuning;
        pistol.grappleGunData = GrappleTuning.Data;
        pistol.fireSound = "Player_UI_Play_Pistol_Shot";
        pistol.ropeStartTransform = new GameObject("Rope start", gun) { LocalPosition = RopeStart };
        pistol.gunBarrelTransforms.Add(new GameObject("Muzzle", gun) { LocalPosition = Muzzle });
        pistol.hookRenderer = hook.Get<MeshRenderer>();
        pistol.visibleObjects.Add(shown);
    }

    private static Mesh BuildBody()
    {
        var mesh = new MeshBuilder();
        mesh.Paint(PlayerColors.Metal).Box(new(0, 0.005f, -0.14f), new(0.052f, 0.066f, 0.3f), 0.012f);
        mesh.Paint(PlayerColors.DarkMetal).Box(new(0, -0.038f, -0.1f), new(0.04f, 0.04f, 0.26f), 0.01f);
        mesh.Cylinder(new(0, 0, 0), new(0, 0, 0.085f), 0.014f, 8);
        mesh.Paint(PlayerColors.Trim).Cylinder(new(0, 0, 0.06f), new(0, 0, 0.09f), 0.019f, 8);
        mesh.Box(new(0, 0.046f, -0.2f), new(0.018f, 0.02f, 0.13f), 0.005f);
        mesh.Paint(PlayerColors.Metal).At(new(0, -0.085f, -0.225f), Maths.Euler(-18, 0, 0)).Box(Vector3.Zero, new(0.04f, 0.13f, 0.055f), 0.012f);
        AddGlove(mesh);
        return mesh.Build("Pistol");
    }

    // Four fingers around the handle and a wrist: enough to read as a hand.
    private static void AddGlove(MeshBuilder mesh)
    {
        for (int finger = 0; finger < 4; finger++)
        {
            mesh.Paint(finger % 2 == 0 ? PlayerColors.GlovePad : PlayerColors.Glove);
            mesh.At(new(0, -0.05f - finger * 0.026f, -0.2f - finger * 0.008f)).Box(Vector3.Zero, new(0.072f, 0.023f, 0.06f), 0.009f);
        }
        mesh.Paint(PlayerColors.Glove).At(new(0, -0.09f, -0.275f), Maths.Euler(-14, 0, 0)).Box(Vector3.Zero, new(0.074f, 0.11f, 0.07f), 0.018f);
        mesh.At(Vector3.Zero).Cone(new(0, -0.11f, -0.3f), new(0, -0.2f, -0.52f), 0.042f, 0.055f, 8);
        mesh.Paint(PlayerColors.GlovePad).Cone(new(0, -0.115f, -0.315f), new(0, -0.13f, -0.35f), 0.05f, 0.05f, 8);
    }

    private static Mesh BuildLights() => new MeshBuilder()
        .Box(new(0.027f, 0.012f, -0.12f), new(0.003f, 0.008f, 0.18f))
        .Box(new(-0.027f, 0.012f, -0.12f), new(0.003f, 0.008f, 0.18f))
        .Box(new(0, 0.058f, -0.15f), new(0.006f, 0.006f, 0.012f))
        .Build("Pistol lights");
}
