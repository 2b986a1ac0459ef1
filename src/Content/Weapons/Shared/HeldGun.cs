namespace Vorax.Content.Weapons;

/// <summary>What every gun in a hand of the player has: fingers around it, a hook, and the way in which the eye sees it.</summary>
internal static class HeldGun
{
    // The runway at the start of a level needs the rope to leave no farther ahead than this.
    private static readonly Vector3 RopeStart = new(0, -0.03f, 0.1f);

    /// <summary>The gun still needs its tuning and its barrels.</summary>
    public static T AddTo<T>(HandWeapon weapon, GameObject hand, GameObject playSpace, InputManager.Hand side)
        where T : GrappleGunBase, new()
    {
        var held = new GameObject(weapon.Body.Name, hand);
        var shown = new GameObject("Model", held);
        shown.Add<MeshRenderer>().Show(weapon.Body, PlayerMaterials.Solid);
        new GameObject("Lights", shown).Add<MeshRenderer>().Show(weapon.Lights, weapon.Shine);
        HandHoldingGun.AddTo(shown, side == InputManager.Hand.LeftHand);
        var hook = new GameObject("Hook", shown) { LocalPosition = RopeStart - new Vector3(0, 0, 0.04f), LocalScale = new Vector3(0.42f) };
        HookAndRope.AddHookMesh(hook);

        var gun = held.Add<T>();
        gun.hand = side;
        gun.grappleGunData = GrappleTuning.Data;
        gun.ropeStartTransform = new GameObject("Rope start", held) { LocalPosition = RopeStart };
        gun.hookRenderer = hook.Get<MeshRenderer>();
        gun.ropeDrawnFrom = new GameObject("Drawn rope start", shown) { LocalPosition = RopeStart };
        gun.visibleObjects.Add(shown);
        var drawn = shown.Add<DrawnGun>();
        drawn.gun = gun;
        drawn.playSpace = playSpace;
        HandHoldingGun.AddForearm(drawn, side == InputManager.Hand.LeftHand);
        return gun;
    }
}
