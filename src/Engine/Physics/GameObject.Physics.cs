namespace Vorax.Engine;

public sealed partial class GameObject
{
    /// <summary>The body that moves this object while it is switched on.</summary>
    internal Body? OwnBody { get; set; }

    internal Body? NearestBody
    {
        get
        {
            var step = this;
            while (step.OwnBody is null && step.Parent is not null)
                step = step.Parent;
            return step.OwnBody;
        }
    }

    /// <summary>What the components of this object listen for; nobody looks for touches that no one hears of.</summary>
    internal Hearing Hearing { get; private set; }

    internal void ListenFor(Hearing more)
    {
        if ((Hearing | more) == Hearing)
            return;
        Hearing |= more;
        World.Physics.ForgetListeners();
        if (Active)
            World.Physics.StirAll();
    }

    internal void Hear(in Touch touch, Collider mine, bool begins)
    {
        for (int i = 0; i < components.Count && touch.Holds; i++)
            components[i].Hear(touch, mine, begins);
    }
}
