namespace Vorax.Player;

// Where the game never stops, the menu lets the body glide to rest and gives its speed back afterwards, however often it is opened
// meanwhile.
public sealed partial class GrapplePlayer
{
    private const float MenuGlideTime = 0.3f;

    /// <summary>Metres a second that a wall must take from a gliding body to count.</summary>
    private const float LeastLoss = 1;

    private Vector3 velocityBeforeMenu;

    /// <summary>How much of that the body has: less and less while the menu is open, and then more again.</summary>
    private float shareOfVelocity = 1;
    private bool isHeldByMenu;

    private void HoldForMenu(bool isHeld)
    {
        isHeldByMenu = isHeld;
        if (shareOfVelocity < 1)
            rigidbody!.Kinematic = !isStarted;
        else if (isHeld)
            velocityBeforeMenu = rigidbody!.Velocity;
    }

    private void GlideForMenu(Body body)
    {
        float goal = isHeldByMenu ? 0 : 1;
        if (shareOfVelocity == goal)
            return;
        // What a wall has taken is gone: given back again and again it would press the body through.
        if (environmentContacts.Count > 0 && Vector3.Distance(velocityBeforeMenu * shareOfVelocity, body.Velocity) > LeastLoss)
            velocityBeforeMenu = body.Velocity;
        shareOfVelocity = Maths.MoveTowards(shareOfVelocity, goal, Clock.PhysicsDelta / MenuGlideTime);
        body.Velocity = velocityBeforeMenu * shareOfVelocity;
        body.Kinematic = !isStarted || shareOfVelocity == 0;
    }

    /// <summary>The body flies another way now, and so it does after the menu.</summary>
    internal void TurnVelocityBeforeMenu(Vector3 direction) => velocityBeforeMenu = direction * velocityBeforeMenu.Length();

    /// <summary>The body has a new speed, which is not the one from before the menu.</summary>
    private void ReplaceVelocityBeforeMenu(Vector3 velocity)
    {
        velocityBeforeMenu = velocity;
        if (!isHeldByMenu)
            shareOfVelocity = 1;
        else if (shareOfVelocity == 0)
            rigidbody!.Kinematic = true;
    }
}
