namespace Vorax.Engine;

// Both the components beside the collider and those beside its body hear of these. Whoever hears may move, switch off or
// destroy anything. A collider that is switched off leaves without an exit.
public abstract partial class Component
{
    protected virtual void OnTriggerEnter(Collider mine, Collider other) { }

    protected virtual void OnTriggerExit(Collider mine, Collider other) { }

    protected virtual void OnContactEnter(in Contact contact) { }

    protected virtual void OnContactExit(Collider mine, Collider other) { }
}
