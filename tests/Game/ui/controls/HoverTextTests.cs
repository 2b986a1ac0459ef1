namespace Vorax.Tests;

public class HoverTextTests : IDisposable
{
    private readonly World world = new();
    private readonly Ray left = new();
    private readonly Ray right = new();

    public HoverTextTests()
    {
        var texts = new GameObject("Texts");
        texts.Add<LocalizationManager>().file = "\"Id\";\"English\"\n\"a\";\"A\"\n\"b\";\"B\"\n";
        texts.Enter();
        GameSettingsManager.language = LocalizationManager.Language.English;
    }

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(false, "")]
    [InlineData(true, "B")]
    public void The_text_follows_the_rays_and_then_the_choice(bool followsChoice, string atRest)
    {
        var a = AddButton("a");
        var b = AddButton("b");
        b.toggled = true;
        var panel = new GameObject("Hint");
        UIHoverElementText hint = followsChoice ? panel.Add<UIToggleHoverElementText>() : panel.Add<UIHoverElementText>();
        var words = panel.Add<TextRenderer>();
        (hint.textMesh, hint.hoverElements) = (words, [a, b]);
        panel.Enter();
        world.Frame(0.01f);
        world.Frame(0.01f);
        Assert.Equal(atRest, words.Text);

        a.Register(left);
        b.Register(right);
        Assert.Equal("B", words.Text);
        b.Unregister(right);
        Assert.Equal("A", words.Text);
        a.Unregister(left);
        Assert.Equal(atRest, words.Text);
    }

    private static UIButton AddButton(string textId)
    {
        var button = new GameObject(textId).Enter().Add<UIButton>();
        button.hoverText = new LocalizableString(textId);
        return button;
    }

    private sealed class Ray : IRaycaster
    {
        public IRaycaster.InteractionStates interactionState { get; set; } = IRaycaster.InteractionStates.Enabled;

        public UIElementBase? pressedElement => null;
    }
}
