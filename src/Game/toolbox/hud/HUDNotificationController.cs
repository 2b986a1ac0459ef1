/*
 * Creates each message from a prefab as a child of its own object, sets the text and then asks it
 * to hide after hideDelay real seconds.
 */
namespace Vorax.Toolbox;

/// <summary>Makes messages.</summary>
public sealed class HUDNotificationController : Component
{
    public float hideDelay = 2;
    public Template? notificationPrefab;

    public void CreateNotification(string text)
    {
        // Without a prefab the call leaves only a warning in the log.
        if (notificationPrefab is null)
        {
            Log.Warning("There is no notification prefab assigned! Unable to create notification.", this);
            return;
        }
        if (notificationPrefab.Create(parent: Object).Get<HUDNotification>() is not { } notification)
            return;
        notification.SetText(text);
        notification.Hide(hideDelay);
    }
}
