/*
 * Makes the player's pistol: its tuning, its meshes and the object in the hand. AddTo lets HeldGun
 * build what guns have in common and then adds the tuning, the sound and the one barrel. The
 * meshes are built once, when the class is first used, and serve both hands.
 */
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
    /// <summary>
    /// Just inside the front ring of the barrel, which ends at 0.092.
    /// </summary>
    private static readonly Vector3 Muzzle = new(0, 0, 0.09f);

    /// <summary>
    /// One object for all pistols: a change to it while the game runs would reach both hands.
    /// </summary>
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

    public static readonly Mesh Body = BuildBody();
    private static readonly Mesh Lights = BuildLights();

    public static Pistol AddTo(GameObject hand, GameObject playSpace, InputManager.Hand side)
    {
        var pistol = HeldGun.AddTo<Pistol>(hand, playSpace, side, Body, Lights, PlayerMaterials.Glow);
        pistol.gunData = Tuning;
        pistol.fireSound = "Player_UI_Play_Pistol_Shot";
        // Hangs on the gun itself and not on its Model, as the start of the rope does, so shots do
        // not depend on where the model is drawn.
        pistol.gunBarrelTransforms.Add(new GameObject("Muzzle", pistol.Object) { LocalPosition = Muzzle });
        return pistol;
    }

    private static Mesh BuildBody()
    {
        // Seen from the side: x runs forward.
        var sideways = Maths.Euler(0, -90, 0);
        // The turn by -90 degrees lays the x of an outline along the gun's z: the body reaches
        // from -0.205 at the back to 0.05 at the front. Place and paint stay in force until they
        // are set again, so the next two outlines need no turn of their own.
        var mesh = new MeshBuilder();
        mesh.Paint(PlayerColors.Metal).At(Vector3.Zero, sideways).Extrude(
            [new(0.04f, 0.026f), new(0.05f, 0.004f), new(0.02f, -0.022f), new(-0.15f, -0.03f), new(-0.2f, -0.012f), new(-0.205f, 0.03f), new(-0.13f, 0.044f)],
            0.046f, 0.94f);
        mesh.Paint(PlayerColors.DarkMetal).Extrude(
            [new(0.03f, -0.022f), new(0.045f, -0.045f), new(0.02f, -0.062f), new(-0.09f, -0.055f), new(-0.12f, -0.028f)],
            0.036f);
        mesh.Extrude([new(-0.12f, -0.026f), new(-0.145f, -0.15f), new(-0.2f, -0.145f), new(-0.185f, -0.02f)], 0.038f);
        // Ends the sideways turn: from here on coordinates are those of the gun, with z forward.
        mesh.At(Vector3.Zero).Paint(PlayerColors.Trim);
        mesh.Cylinder(new(0, 0.006f, 0.03f), new(0, 0.006f, 0.086f), 0.014f, 8);
        mesh.Paint(PlayerColors.DarkMetal).Cylinder(new(0, 0.006f, 0.07f), new(0, 0.006f, 0.092f), 0.019f, 8);
        mesh.Paint(PlayerColors.Trim).Box(new(0, 0.047f, -0.11f), new(0.012f, 0.012f, 0.09f), 0.003f);
        return mesh.Build("Pistol");
    }

    /// <summary>
    /// The side strips are 0.003 thick and centred at 0.0245, so they begin at 0.023, half the
    /// body's width of 0.046, and lie on its flanks. Whoever changes that width must move them too.
    /// </summary>
    private static Mesh BuildLights() => new MeshBuilder()
        .Box(new(0.0245f, 0.012f, -0.08f), new(0.003f, 0.007f, 0.15f))
        .Box(new(-0.0245f, 0.012f, -0.08f), new(0.003f, 0.007f, 0.15f))
        .Box(new(0, 0.012f, -0.204f), new(0.022f, 0.012f, 0.004f))
        .Build("Pistol lights");
}
