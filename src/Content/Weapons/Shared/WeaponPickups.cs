using System.Numerics;
using Vorax.Campaign;
using Vorax.Content.Player;
using Vorax.Engine;

namespace Vorax.Content.Match;

/// <summary>Weapons that wait above a hook point. The hand that hooks it has them.</summary>
public static class WeaponPickups
{
    private const float Waits = 20;

    /// <summary>Half as large again as the lantern below it.</summary>
    private const float Enlarged = 24;

    private static readonly Vector3 AboveHookPoint = new(0, 7, 0);

    public static readonly Template ChargeUpGun = new("Charge-up gun pickup", static root =>
        Build(root, PlayerHand.HandObjects.ChargeUpGun, ChargeUpGunTemplate.Body, ChargeUpGunTemplate.Lights, PlayerColors.Heat));

    private static void Build(GameObject root, PlayerHand.HandObjects weapon, Mesh body, Mesh lights, Color color)
    {
        root.Layer = Layers.Pickup;
        var turning = new GameObject("Look", root) { LocalPosition = AboveHookPoint, LocalScale = new Vector3(Enlarged) };
        turning.Add<Spinning>().degreesPerSecond = 90;
        // Turns about its middle, not about its muzzle.
        var shown = new GameObject("Gun", turning) { LocalPosition = new Vector3(0, 0, 0.08f) };
        Halo.AddTo(turning, Halo.Of(color.Lit(1.6f), 9, 0.03f));

        var pickup = root.Add<GunPickup>();
        pickup.handObjectToSet = weapon;
        pickup.mainColor = color;
        pickup.lifeTime = Waits;
        pickup.gunRenderers.Add(shown.Add<MeshRenderer>().Show(body, PlayerMaterials.Solid));
        new GameObject("Lights", shown).Add<MeshRenderer>().Show(lights, PlayerMaterials.Hot);
        root.Add<PointOfInterest>().type = PointOfInterest.PointOfInterestType.Pickup;
    }
}
