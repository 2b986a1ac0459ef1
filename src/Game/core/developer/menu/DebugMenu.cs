namespace Vorax;

/// <summary>
/// Lines of text in the scene, each of which tries something: a switch of the shaders, another shader or material, everything of one
/// kind off and on again. For those who build the game.
/// </summary>
public sealed class DebugMenu : Component
{
    /// <summary>The tag of whatever shall have a switch of its own.</summary>
    public const string Marked = "Graphics Debug";

    /// <summary>From the eye.</summary>
    private static readonly Vector3 Place = new(-1.5f, -0.6f, 2.6f);

    private readonly Dictionary<string, MenuItem> _menuItems = [];
    private readonly List<string> _callableActions = [];
    private readonly List<MenuItem> lines = [];
    private bool _open;
    private float _lastScrollTime = float.NegativeInfinity;
    private int chosen;

    /// <summary>Hangs before the eye while the menu is open.</summary>
    public GameObject? _menuParent;
    public Template? _menuItemPrefab;

    /// <summary>Metres from line to line.</summary>
    public float _spacing = 0.1f;

    /// <summary>Lines a second while a key is held.</summary>
    public float _scrollRate = 5;

    public List<ShaderSwitchData> _shadersToSwitch = [];
    public List<MaterialSwitchData> _matsToSwitch = [];

    /// <summary>Switches that all shaders can read.</summary>
    public List<string> _keywords = [];
    public List<KeywordEnum> _keywordEnums = [];

    public IReadOnlyList<string> callableActions
    {
        get
        {
            _callableActions.Clear();
            _callableActions.AddRange(_menuItems.Keys);
            return _callableActions;
        }
    }

    public IEnumerable<string> allKeywords => _keywords.Concat(_keywordEnums.SelectMany(static list => list.keywords));

    public MenuItem this[string name] => _menuItems[name];

    protected override void OnCreate() => MenuItem.s_menuItemPrefab = _menuItemPrefab;

    protected override void OnStart()
    {
        foreach (string keyword in allKeywords)
            AddToggle(() => ToggleShaderKeyword(keyword), keyword, World.Drawing.Globals.HasKeyword(keyword));
        foreach (var shaders in _shadersToSwitch)
        {
            shaders.Init();
            AddToggle(shaders.Switch, shaders._name, initialState: false);
            for (int i = 0; i < shaders._keywordToggles.Count; i++)
            {
                int index = i;
                AddToggle(() => shaders.SwitchKeyword(index), $"{shaders._name} {shaders._keywordToggles[i]}", initialState: false);
            }
        }
        foreach (var material in _matsToSwitch)
            AddToggle(material.Switch, material.name, initialState: false);
        AddCustomActions();
        Choose(0);
    }

    public MenuItem AddMenuItem(MenuItem item)
    {
        _menuItems.Add(item.Name, item);
        lines.Add(item);
        item.textMesh.Object.SetParent(_menuParent ?? Object);
        item.textMesh.Object.SetActive(_open);
        for (int i = 0; i < lines.Count; i++)
            lines[i].textMesh.Object.SetLocalPose(Vector3.UnitY * ((lines.Count - 1 - i) * _spacing), Quaternion.Identity);
        return item;
    }

    public StateItem<bool> AddToggle(Func<bool> action, string name, bool initialState)
    {
        var item = new StateItem<bool>(action, name, initialState);
        AddMenuItem(item);
        return item;
    }

    /// <param name="toggleGameobject">Switches the objects, not only the components.</param>
    public StateItem<bool> AddObjectTypeToggle<T>(bool toggleGameobject) where T : Component
    {
        var off = new List<T>();
        return AddToggle(Toggle, typeof(T).Name, initialState: true);

        bool Toggle()
        {
            bool isOn = off.Count > 0;
            if (!isOn)
            {
                World.FindAll(off);
                if (!toggleGameobject)
                    off.RemoveAll(static component => !component.Enabled);
            }
            foreach (var component in off)
            {
                if (!component.Exists())
                    continue;
                if (toggleGameobject)
                    component.Object.SetActive(isOn);
                else
                    component.Enabled = isOn;
            }
            if (isOn)
                off.Clear();
            return isOn;
        }
    }

    public void AddCustomActions() => AddObjectTypeToggle<Animator>(toggleGameobject: false);

    /// <returns>Whether it is on now.</returns>
    public static bool ToggleShaderKeyword(string keyword)
    {
        var globals = World.Current.Drawing.Globals;
        bool isOn = !globals.HasKeyword(keyword);
        globals.SetKeyword(keyword, isOn);
        return isOn;
    }

    /// <summary>F1 opens and closes it, the arrows choose a line, Enter tries it.</summary>
    protected override void OnFrame()
    {
        var keys = World.Devices;
        if (keys[Control.F1].Pressed)
            Show(!_open);
        if (!_open || lines.Count == 0)
            return;
        int way = (keys[Control.Down].Held ? 1 : 0) - (keys[Control.Up].Held ? 1 : 0);
        if (way != 0 && Clock.UnscaledTime > _lastScrollTime + 1 / _scrollRate)
        {
            _lastScrollTime = (float)Clock.UnscaledTime;
            Choose((chosen + way + lines.Count) % lines.Count);
        }
        if (keys[Control.Enter].Pressed)
            lines[chosen].Trigger();
    }

    protected override void OnLateFrame()
    {
        if (_open && _menuParent is not null && World.Drawing.MainCamera is { } eye)
            _menuParent.SetPose(eye.Object.TransformPoint(Place), eye.Rotation);
    }

    public void Show(bool shown)
    {
        _open = shown;
        foreach (var line in lines)
            line.textMesh.Object.SetActive(shown);
    }

    private void Choose(int line)
    {
        lines[chosen].selected = false;
        chosen = line;
        lines[line].selected = true;
    }
}
