namespace Vorax.Enemies;

// A portal for all to come from, and one to vanish into that opens when the first of them gets near.
public partial class VoraxEnemy
{
    /// <summary>Metres behind the start of the path at which the start portal stands.</summary>
    private const float startingPositionDirectionOffset = 25;

    /// <summary>On a closed path: seconds that a unit has left to live when the end portal opens.</summary>
    private const float lifeDurationExitPortalSpawnThreshold = 3;

    /// <summary>On an open path: metres before its end at which a unit has the end portal open.</summary>
    private const float pathPositionExitPortalSpawnOffset = 100;
    private const float unitParentDistance = 40;

    /// <summary>A <see cref="VoraxPortal"/>; without one none opens.</summary>
    public Template? voraxPortalPrefab;

    /// <summary>Place and facing of the end portal, when it is not the end of the path.</summary>
    public GameObject? endPortalTransform;

    private VoraxPortal? startVoraxPortal;
    private VoraxPortal? endVoraxPortal;
    private float portalEndSpawnPathPosition = 0.5f;

    private Vector3 EndPortalPosition => endPortalTransform.OrNone()?.Position ?? EvaluateSpline(EndShare);

    private void OpenStartPortal(Spline path)
    {
        var ahead = EvaluateSpline(0.01f) - EvaluateSpline(0.001f);
        startVoraxPortal ??= Open(StartPose(path).Place, Maths.LookRotation(ahead));
    }

    private void OpenEndPortal()
    {
        if (endVoraxPortal is not null || voraxPortalPrefab is null)
            return;
        var back = endPortalTransform.OrNone()?.Rotation ?? Maths.LookRotation(EvaluateSpline(0.99f) - EvaluateSpline(EndShare));
        endVoraxPortal = Open(EndPortalPosition, back);
    }

    private VoraxPortal? Open(Vector3 place, Quaternion facing) =>
        SimplePool.Spawn(voraxPortalPrefab, place, facing)?.Get<VoraxPortal>();

    private void ClosePortals()
    {
        CloseStartPortal();
        Close(ref endVoraxPortal);
    }

    private void CloseStartPortal() => Close(ref startVoraxPortal);

    private static void Close(ref VoraxPortal? portal)
    {
        if (portal.Exists() && portal.Object.Active)
            portal.ClosePortal();
        portal = null;
    }
}
