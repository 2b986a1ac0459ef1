namespace Vorax.Multiplayer;

// What others see and hear of it.
public sealed partial class RemoteRope
{
    /// <summary>Metres between a hook and what it holds, as told and as seen.</summary>
    private const float BehindSurface = 1;

    private RopeRenderer? rope;
    private GameObject? hook;
    private bool isTaut;
    private int zips;

    /// <summary>The rope and the hook at its end; none where nobody looks.</summary>
    public Template? ropePrefab;
    public Template? hookPrefab;

    /// <summary>Where it is seen to end, while there is one to be seen.</summary>
    public Vector3? shownEnd => rope is null ? null : rope.Position + rope.ropeVector;

    /// <summary>Draws it in this frame, once the hand has found its place.</summary>
    /// <param name="thickness">1 close by.</param>
    public void Show(Vector3 start, ColorGradient colors, float thickness)
    {
        int left = Get<NetworkedPlayerData>()?.zips ?? 0;
        bool isZip = left < zips;
        zips = left;
        if (!isActive)
        {
            Hide();
            return;
        }
        if (rope is null)
            Throw(start, isZip);
        if (rope is null || hook is null)
            return;
        rope.line.Colors = colors;
        rope.line.WidthFactor = rope.ropeXYScalingFactor * thickness;
        rope.isTaut = hand.isHooked;
        rope.SetStartEnd(start, hookPosition);
        hook.SetPose(hookPosition, Maths.LookRotation(hookPosition - start));
        hook.LocalScale = new Vector3(thickness);
        if (rope.isTaut && !isTaut)
            Bite(rope, hook);
        isTaut = rope.isTaut;
    }

    public void Hide()
    {
        if (rope is not null)
            SimplePool.Despawn(rope.Object);
        if (hook is not null)
            SimplePool.Despawn(hook);
        (rope, hook, isTaut) = (null, null, false);
    }

    protected override void OnStopClient() => Hide();

    private void Throw(Vector3 start, bool isZip)
    {
        rope = SimplePool.Spawn(ropePrefab, start, Quaternion.Identity)?.Get<RopeRenderer>();
        hook = SimplePool.Spawn(hookPrefab, hookPosition, Quaternion.Identity);
        if (hook is null)
            return;
        if (isZip)
            World.Sound.Post("Play_Other_Player_Grapple_Whip", hook);
        // Whoever has a hold throws and bites in one.
        else if (!hand.isHooked)
            World.Sound.Post("Play_Other_Player_Grapple_Miss", hook);
        if (isZip)
            Strike(start);
    }

    private void Bite(RopeRenderer rope, GameObject hook)
    {
        rope.Pluck();
        World.Sound.Post("Play_Other_Player_Grapple_Whip", hook);
        Strike(rope.Position);
    }

    // What it bites answers here as it does for who has thrown it: nobody has to tell of that.
    private void Strike(Vector3 from)
    {
        var way = hookPosition - from;
        if (World.Physics.Raycast(from, way, out var hit, way.Length() + BehindSurface, LevelSettings.environmentLayerMask)
            && Vector3.Distance(hit.Point, hookPosition) < BehindSurface)
            hit.Object.Get<ImpactableSurface>()?.DoImpact(hit.Point, hit.Normal);
    }
}
