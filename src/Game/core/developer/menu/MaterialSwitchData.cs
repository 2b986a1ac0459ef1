namespace Vorax;

/// <summary>Puts one material in the place of another on everything in the scene, and back.</summary>
public sealed class MaterialSwitchData
{
    private static readonly List<MeshRenderer> renderers = [];

    public required Material _original;
    public required Material _target;

    public string name => _target.Name;

    public bool _currentlySwitched { get; private set; }

    public Dictionary<MeshRenderer, List<int>> _materialsSwitched { get; } = [];

    public bool Switch()
    {
        if (!_currentlySwitched)
            Find();
        _currentlySwitched = !_currentlySwitched;
        var placed = _currentlySwitched ? _target : _original;
        foreach (var (renderer, slots) in _materialsSwitched)
        {
            if (!renderer.Exists())
                continue;
            foreach (int slot in slots)
                renderer.SetMaterial(slot, placed);
        }
        return _currentlySwitched;
    }

    private void Find()
    {
        _materialsSwitched.Clear();
        World.Current.FindAll(renderers);
        foreach (var renderer in renderers)
        {
            List<int> slots = [.. Enumerable.Range(0, renderer.Materials.Count).Where(i => renderer.Materials[i] == _original)];
            if (slots.Count > 0)
                _materialsSwitched[renderer] = slots;
        }
        renderers.Clear();
    }
}
