namespace Vorax.Toolbox;

/// <summary>A target that is gone as soon as the player touches it.</summary>
public sealed class GrapplePoint : Component
{
    private const string Player = "PlayerController";

    protected override void OnContactEnter(in Contact contact) => Leave(contact.OtherObject);

    protected override void OnTriggerEnter(Collider mine, Collider other) => Leave(other.Body?.Object ?? other.Object);

    private void Leave(GameObject touched)
    {
        if (touched.Name == Player)
            SimplePool.Despawn(Object);
    }
}
