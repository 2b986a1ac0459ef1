namespace Vorax.Tests;

public sealed class HUDNotificationTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_notification_says_its_text_and_goes()
    {
        var controller = world.Create("Notifications").Add<HUDNotificationController>();
        controller.notificationPrefab = new Template("Notification", static root =>
        {
            var notification = root.Add<HUDNotification>();
            notification.notificationText = root.Add<TextRenderer>();
            var animator = root.Add<Animator>();
            animator.Base.State("Shown").To(animator.Base.State("Hidden", new Clip(0.1f).CallAtEnd(notification.Destroy))).On("Hide");
        });
        controller.CreateNotification("Wave 3");
        Assert.Equal("Wave 3", world.FindAny<TextRenderer>()!.Text);
        world.Run(1.9f);
        Assert.NotNull(world.FindAny<HUDNotification>());
        world.Run(0.4f);
        Assert.Null(world.FindAny<HUDNotification>());
    }
}
