using Vorax.Content.Enemies;

namespace Vorax.Content.Online;

/// <summary>The gate that brings racers home, in the colours of their rings.</summary>
internal static class RacePortal
{
    /// <summary>Wide enough for whoever comes out of a ring on a rope.</summary>
    private const float Size = 2.6f;

    private const float Opening = 12;

    /// <param name="hub">What it belongs to.</param>
    /// <param name="gate">Its middle, and the way through it.</param>
    /// <param name="exit">Where one comes out, and where one looks then.</param>
    public static VoraxPortal Add(GameObject hub, Pose gate, Pose exit)
    {
        var way = new GameObject("Way home", hub);
        way.SetLocalPose(exit.Position, exit.Rotation);
        var root = new GameObject("Race portal", hub) { Layer = Layers.Trigger };
        root.SetLocalPose(gate.Position, gate.Rotation);
        var portal = Portals.AddTo<VoraxPortal>(root, new GameObject("Look", root) { LocalScale = new Vector3(Size) }, EventColors.Race);
        portal.despawnOnClose = false;
        var felt = root.Add<BoxCollider>();
        felt.Size = new Vector3(Opening * 2, Opening * 2, 3);
        felt.IsTrigger = true;
        var warp = root.Add<WarpPortal>();
        (warp.layerMask, warp.exitTransform) = (Layers.Mask(Layers.Player), way);
        warp.OnPortalEntered += static body => World.Current.Sound.Post("Environment_Teleport", body.Object);
        root.SetActive(false);
        return portal;
    }
}
