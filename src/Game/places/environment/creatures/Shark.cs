namespace Vorax.Places;

/// <summary>Cruises just below the water. Nobody sees it who asked not to see such creatures.</summary>
public sealed class Shark : Component
{
    private const float Arrived = 15;

    /// <summary>Least and most of where it goes, in the world.</summary>
    public Vector2 xPositionRange = new(-150, 150);
    public Vector2 yPositionRange = new(-2, -2);
    public Vector2 zPositionRange = new(-150, 150);

    private readonly List<MeshRenderer> meshRenderers = [];
    private MovementController? movementController;
    private bool hasArrived;

    protected override void OnCreate()
    {
        movementController = Get<MovementController>();
        Object.GetAllInChildren(meshRenderers, includeInactive: true);
        GameSettingsManager.OnPhobiaModeChanged += GameSettingsManager_OnPhobiaModeChanged;
        SetVisible(!GameSettingsManager.phobiaModeActive);
    }

    protected override void OnDestroy() => GameSettingsManager.OnPhobiaModeChanged -= GameSettingsManager_OnPhobiaModeChanged;

    private void GameSettingsManager_OnPhobiaModeChanged(bool active) => SetVisible(!active);

    public void SetVisible(bool visible)
    {
        foreach (var part in meshRenderers)
            part.Enabled = visible;
    }

    protected override void OnStart() => StartRoutine(Cruise());

    private IEnumerator<Wait> Cruise()
    {
        if (movementController is null)
            yield break;
        Action arrive = () => hasArrived = true;
        while (true)
        {
            hasArrived = false;
            MoveToRandomPosition(arrive);
            while (!hasArrived)
                yield return Wait.Frame;
        }
    }

    public void MoveToRandomPosition(Action inRangeCallback)
    {
        var place = new Vector3(Any(xPositionRange), Any(yPositionRange), Any(zPositionRange));
        movementController?.MoveToPosition(place, new PositionInRangeCallback(Arrived, inRangeCallback));
    }

    private float Any(Vector2 range) => World.Random.Range(range.X, range.Y);
}
