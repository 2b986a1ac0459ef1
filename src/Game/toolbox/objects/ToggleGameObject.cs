namespace Vorax.Toolbox;

/// <summary>Lets an authored event switch an object on and off.</summary>
public sealed class ToggleGameObject : Component
{
    public GameObject? toggleObject;

    public void ToggleActive() => toggleObject?.SetActive(!toggleObject.ActiveSelf);
}
