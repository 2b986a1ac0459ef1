namespace Vorax.Engine;

// Both the components beside the collider and those beside its body hear of these, when at least one of the two colliders
// has a body. Whoever hears may move, switch off or destroy anything. A collider that is switched off leaves without an exit.
public abstract partial class Component
{
    protected virtual void OnTriggerEnter(Collider mine, Collider other) { }

    protected virtual void OnTriggerExit(Collider mine, Collider other) { }

    protected virtual void OnContactEnter(in Contact contact) { }

    protected virtual void OnContactExit(Collider mine, Collider other) { }

    internal void Hear(in Touch touch, Collider mine, bool begins)
    {
        if (!ActiveAndEnabled)
            return;
        var other = touch.A == mine ? touch.B : touch.A;
        try
        {
            if (touch.IsTrigger && begins)
                OnTriggerEnter(mine, other);
            else if (touch.IsTrigger)
                OnTriggerExit(mine, other);
            else if (begins)
                OnContactEnter(touch.SeenFrom(mine));
            else
                OnContactExit(mine, other);
        }
        catch (Exception fault)
        {
            World.Report(fault, this);
        }
    }
}
