namespace Vorax.Toolbox;

/// <summary>Lets a calmer picture for those who watch follow the eyes of the player whose rig it is a part of.</summary>
public sealed class SpectatorCameraController : Component
{
    protected override void OnStart() => Get<SmoothCamera>()!.cameraTarget = Object.GetInParents<GrapplePlayer>()?.hmdCamera;
}
