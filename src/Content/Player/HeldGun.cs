using System.Numerics;
using Vorax.Campaign;
using Vorax.Campaign.Weapons;
using Vorax.Engine;

namespace Vorax.Content.Player;

/// <summary>What every gun in a hand of the player has: fingers around it, a hook, and the way in which the eye sees it.</summary>
internal static class HeldGun
{
    // The runway at the start of a level needs the rope to leave no farther ahead than this.
    private static readonly Vector3 RopeStart = new(0, -0.03f, 0.1f);

    private static readonly Mesh Glove = BuildGlove();
    private static readonly Mesh Fingers = BuildFingers();

    /// <summary>The gun still needs its tuning and its barrels.</summary>
    public static T AddTo<T>(GameObject hand, GameObject playSpace, InputManager.Hand side, Mesh body, Mesh lights, Material lit)
        where T : GrappleGunBase, new()
    {
        var held = new GameObject(body.Name, hand);
        var shown = new GameObject("Model", held);
        shown.Add<MeshRenderer>().Show(body, PlayerMaterials.Solid);
        new GameObject("Lights", shown).Add<MeshRenderer>().Show(lights, lit);
        new GameObject("Glove", shown).Add<MeshRenderer>().Show(Glove, PlayerMaterials.Solid);
        new GameObject("Fingers", shown).Add<MeshRenderer>().Show(Fingers, PlayerMaterials.Skin);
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
        return gun;
    }

    private static Mesh BuildFingers()
    {
        var mesh = new MeshBuilder();
        for (int finger = 0; finger < 4; finger++)
            mesh.At(new(0, -0.045f - finger * 0.025f, -0.135f - finger * 0.006f)).Box(Vector3.Zero, new(0.07f, 0.022f, 0.052f), 0.008f);
        return mesh.Build("Fingers");
    }

    // The back of the hand and a cuff; the fingers look out. An arm would hide half the sky from who hangs below his hook.
    private static Mesh BuildGlove()
    {
        var mesh = new MeshBuilder();
        mesh.Paint(PlayerColors.Glove).At(new(0, -0.08f, -0.2f), Maths.Euler(-14, 0, 0)).Box(Vector3.Zero, new(0.074f, 0.105f, 0.06f), 0.018f);
        mesh.At(Vector3.Zero).Cone(new(0, -0.1f, -0.21f), new(0, -0.127f, -0.275f), 0.038f, 0.046f, 9);
        mesh.Paint(PlayerColors.GlovePad).Cylinder(new(0, -0.112f, -0.24f), new(0, -0.125f, -0.27f), 0.049f, 9);
        return mesh.Build("Glove");
    }
}
