using Vorax.Content.Weapons;

namespace Vorax.Content.Online;

/// <summary>What another player holds in a hand.</summary>
internal sealed class FlyerGun(GameObject held, MeshRenderer form, MeshRenderer lights)
{
    /// <summary>Larger than it is: one shall know it from afar.</summary>
    public const float Size = 2;

    private static readonly Vector3 Muzzle = new(0, 0, 0.09f);

    private int shown = -1;

    /// <summary>Where the hand is seen.</summary>
    public Vector3 Place => held.LocalPosition;

    public Vector3 RopeStart => held.TransformPoint(Muzzle);

    public void Hold(int handObject, Vector3 place, Quaternion rotation)
    {
        // As his own eye sees it: the hand jumps from one aim to the next, arm and gun swing there.
        float seconds = held.World.Clock.DeltaTime;
        held.SetLocalPose(
            Maths.Ease(held.LocalPosition, place, DrawnGun.PlaceLeft, seconds), Maths.Ease(held.LocalRotation, rotation, DrawnGun.TurnLeft, seconds));
        if (shown == handObject)
            return;
        shown = handObject;
        HandWeapon? gun = null;
        foreach (var weapon in WeaponCatalogue.All)
        {
            if ((int)weapon.Place == handObject)
                gun = weapon;
        }
        form.Mesh = gun?.Body;
        lights.Mesh = gun?.Lights;
        if (gun is not null)
            lights.SetMaterial(0, gun.Shine);
    }
}
