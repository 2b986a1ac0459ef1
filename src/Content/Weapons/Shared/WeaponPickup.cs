using Vorax.Content.Match;

namespace Vorax.Content.Weapons;

/// <summary>A weapon that waits above a hook point. The hand that hooks it has it.</summary>
internal static class WeaponPickup
{
    private const float Waits = 20;

    /// <summary>Half as large again as the lantern below it.</summary>
    private const float Enlarged = 24;

    /// <summary>In the colour of the weapon, for those who see it against the sun.</summary>
    private static readonly Material Seam = new Material(Shaders.Outline).With(Shaders.OutlineWidth, 7);

    private static readonly Vector3 AboveHookPoint = new(0, 7, 0);

    /// <param name="weapon">What the hand gets.</param>
    /// <param name="name">Of the template.</param>
    /// <param name="waits">Seconds; 0: as long as it takes.</param>
    public static Template Of(HandWeapon weapon, string name, float waits = Waits) => new(name, root =>
    {
        root.Layer = Layers.Pickup;
        var turning = new GameObject("Look", root) { LocalPosition = AboveHookPoint, LocalScale = new Vector3(Enlarged) };
        turning.Add<Spinning>().degreesPerSecond = 90;
        // Turns about its middle, not about its muzzle.
        var shown = new GameObject("Gun", turning) { LocalPosition = new Vector3(0, 0, 0.08f) };
        Halo.AddTo(turning, Halo.Of(weapon.Color.Lit(2), 9, 0.03f, isBehind: true));

        var light = WeaponArrival.AddTo(root, turning);
        var pickup = root.Add<GunPickup>();
        light(pickup);
        pickup.handObjectToSet = weapon.Place;
        pickup.mainColor = weapon.Color;
        pickup.shots = weapon.Shots;
        pickup.lifeTime = waits;
        pickup.gunRenderers.Add(shown.Add<MeshRenderer>().Show(weapon.Body, PlayerMaterials.Solid, Seam));
        new GameObject("Lights", shown).Add<MeshRenderer>().Show(weapon.Lights, weapon.Shine);
        root.Add<PointOfInterest>().type = PointOfInterest.PointOfInterestType.Pickup;
    });
}
