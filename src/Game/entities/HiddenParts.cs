namespace Vorax.Entities;

/// <summary>
/// What a fallen thing takes out of sight and reach. The object itself stays on: one that is switched off has gone for the network.
/// </summary>
internal sealed class HiddenParts
{
    private readonly List<Component> parts = [];

    public void Hide(GameObject whole)
    {
        if (parts.Count > 0)
            return;
        whole.GetAllInChildren(parts);
        parts.RemoveAll(static part => part is not (MeshRenderer or Ribbon or Collider) || !part.Enabled);
        Enable(false);
    }

    public void Show()
    {
        Enable(true);
        parts.Clear();
    }

    private void Enable(bool isShown)
    {
        foreach (var part in parts)
        {
            if (part.Exists())
                part.Enabled = isShown;
        }
    }
}
