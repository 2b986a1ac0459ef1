namespace Vorax;

/// <summary>Gives some materials another shader, or other switches of theirs, and the old ones back.</summary>
public sealed class ShaderSwitchData
{
    private const char Either = '/';

    public string _name = "";
    public List<Material?> materials = [];
    public required Shader targetShader;

    /// <summary>Two with a slash between them take turns.</summary>
    public List<string> _keywordToggles = [];

    public Dictionary<string, bool> _keywordsActive { get; } = [];

    public Dictionary<Material, Shader> initShaders { get; } = [];

    public bool currentlySwitched { get; private set; }

    public void Init()
    {
        foreach (var material in materials.OfType<Material>())
            initShaders[material] = material.Shader;
        foreach (string toggle in _keywordToggles)
            _keywordsActive[toggle] = false;
    }

    public bool Switch()
    {
        currentlySwitched = !currentlySwitched;
        foreach (var material in materials.OfType<Material>())
            material.Shader = currentlySwitched ? targetShader : initShaders[material];
        return currentlySwitched;
    }

    public bool SwitchKeyword(int index)
    {
        string place = $"[{index + 1}/{_keywordToggles.Count}]";
        Log.Info($"{_name}.SwitchKeyword {place}");
        string toggle = _keywordToggles[index];
        bool isOn = _keywordsActive[toggle] = !_keywordsActive[toggle];
        int end = toggle.IndexOf(Either);
        Set(end < 0 ? toggle : toggle[..end], isOn, place);
        if (end >= 0)
            Set(toggle[(end + 1)..], !isOn, place);
        return isOn;
    }

    private void Set(string keyword, bool isOn, string place)
    {
        bool isTold = false;
        foreach (var material in materials.OfType<Material>())
        {
            material.Values.SetKeyword(keyword, isOn);
            if (!isTold)
                Log.Info($"{_name}: {(isOn ? "Enable" : "Disable")} Keyword {keyword} {place}");
            isTold = true;
        }
    }
}
