namespace Vorax.Tests;

public sealed class DebugMenuTests : IDisposable
{
    private readonly World world = new();
    private readonly DebugMenu menu;

    public DebugMenuTests()
    {
        var made = new GameObject("Menu");
        menu = made.Add<DebugMenu>();
        menu._menuItemPrefab = new Template("Line", static root => root.Add<TextRenderer>());
        menu._spacing = 2;
        made.Enter();
    }

    public void Dispose() => world.Dispose();

    [Fact]
    public void Lines_show_what_they_did_and_hang_from_the_first_down_to_the_last()
    {
        bool isOn = false;
        var first = menu.AddToggle(() => isOn = !isOn, "Rain", initialState: false);
        var last = menu.AddMenuItem(new MenuItem("Nothing"));
        Assert.Equal(new Vector3(0, 2, 0), first.textMesh.Object.LocalPosition);
        Assert.Equal(Vector3.Zero, last.textMesh.Object.LocalPosition);
        Assert.Equal("Rain: False", first.text);
        first.Trigger();
        Assert.Equal("Rain: True", first.text);
        Assert.Equal(["Rain", "Nothing"], menu.callableActions);
    }

    [Fact]
    public void A_kind_of_component_goes_off_and_only_those_come_back()
    {
        Light Lamp(bool isOn)
        {
            var lamp = world.Create("Lamp").Add<Light>();
            lamp.Enabled = isOn;
            return lamp;
        }
        var (lit, dark) = (Lamp(true), Lamp(false));
        var toggle = menu.AddObjectTypeToggle<Light>(toggleGameobject: false);
        toggle.Trigger();
        Assert.False(lit.Enabled);
        toggle.Trigger();
        Assert.True(lit.Enabled);
        Assert.False(dark.Enabled);
    }

    [Fact]
    public void Materials_and_shaders_are_exchanged_and_given_back()
    {
        var (old, next) = (new Material(Shaders.Lit, "Old"), new Material(Shaders.Lit, "New"));
        var other = new Material(Shaders.Lit, "Other");
        var renderer = world.Create("Thing").Add<MeshRenderer>();
        renderer.SetMaterials(other, old, old);
        var exchange = new MaterialSwitchData { _original = old, _target = next };
        Assert.True(exchange.Switch());
        Assert.Equal([other, next, next], renderer.Materials);
        Assert.False(exchange.Switch());
        Assert.Equal([other, old, old], renderer.Materials);

        var shaders = new ShaderSwitchData { _name = "Test", targetShader = Shaders.Outline, materials = [old, null], _keywordToggles = ["A/B"] };
        shaders.Init();
        Assert.True(shaders.Switch());
        Assert.Same(Shaders.Outline, old.Shader);
        Assert.True(shaders.SwitchKeyword(0));
        Assert.True(old.Values.HasKeyword("A"));
        Assert.False(shaders.SwitchKeyword(0));
        Assert.True(old.Values.HasKeyword("B") && !old.Values.HasKeyword("A"));
        Assert.False(shaders.Switch());
        Assert.Same(Shaders.Lit, old.Shader);
    }
}
