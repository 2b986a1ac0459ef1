namespace Vorax.Player;

/// <summary>
/// Puts the eyes at the right height. A headset that measures from the floor brings its height along; everybody else
/// looks from where somebody standing would.
/// </summary>
public sealed class SetCorrectCameraHeight : Component
{
    public enum TrackingSpace
    {
        Stationary = 0,
        RoomScale = 1,
    }

    /// <summary>Metres from the feet to the eyes.</summary>
    public const float UsualHeight = 1.36144f;

    public TrackingSpace m_TrackingSpace = TrackingSpace.Stationary;
    public float m_StationaryCameraYOffset = UsualHeight;

    /// <summary>Carries the eyes and the hands.</summary>
    public GameObject? m_CameraFloorOffsetObject;

    protected override void OnCreate()
    {
        if (m_CameraFloorOffsetObject is not null)
            return;
        Log.Warning("No camera container specified for the rig! Using attached GameObject.", this);
        m_CameraFloorOffsetObject = Object;
    }

    protected override void OnStart()
    {
        bool standsOnFloor = m_TrackingSpace == TrackingSpace.RoomScale && World.Headset.MeasuresFromFloor;
        if (m_TrackingSpace == TrackingSpace.Stationary)
            World.Headset.Recentre();
        var container = m_CameraFloorOffsetObject!;
        container.LocalPosition = container.LocalPosition with { Y = standsOnFloor ? 0 : m_StationaryCameraYOffset };
    }
}
