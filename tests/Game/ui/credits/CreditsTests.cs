using Line = Vorax.UI.CreditsMenuController.StringValue;

namespace Vorax.Tests;

public sealed class CreditsTests : IDisposable
{
    private const string Table = """
        "Id";"English";"French";"German";"Japanese";"Korean";"Spanish"
        "thanks";"Thank you";"Merci";"Danke";"a";"b";"c"
        """;

    private readonly World world = new();
    private readonly Paper paper = new();
    private readonly CreditsMenuController screen;
    private int ends;

    public CreditsTests()
    {
        var texts = new GameObject("Texts").Add<LocalizationManager>();
        texts.file = Table;
        texts.Object.Enter();
        screen = new GameObject("Credits").Add<CreditsMenuController>();
        screen.creditsText = paper;
        screen.values = [new Line { value = "Fixed", localizableString = new LocalizableString("thanks") }, new Line { localizableString = new LocalizableString("thanks") }];
        screen.OnScrollComplete += () => ends++;
        screen.Object.Enter();
        Run(0.1f);
    }

    public void Dispose() => world.Dispose();

    private void Run(float seconds)
    {
        for (int i = 0; i < MathF.Round(seconds * 20); i++)
            world.Frame(0.05f);
    }

    private void Show() => screen.StartRoutine(screen.DoShowAnimation());

    [Fact]
    public void Another_language_rewrites_the_text_without_starting_anew()
    {
        Show();
        Run(10);
        float before = paper.anchoredPosition.Y;
        GameSettingsManager.language = LocalizationManager.Language.German;
        Run(1);
        Assert.Equal("Fixed\nDanke\n", paper.Text);
        Assert.Equal(50, paper.anchoredPosition.Y - before, 0.1);
    }

    [Fact]
    public void Shown_again_it_starts_anew_and_ends_once()
    {
        Show();
        Run(20);
        Show();
        Run(39);
        Assert.Equal(0, ends);
        Run(2);
        Assert.Equal(1, ends);
    }

    [Fact]
    public void Without_a_text_it_ends_at_once()
    {
        screen.creditsText = null;
        Show();
        Assert.Equal(1, ends);
    }

    private sealed class Paper : IScrollingText
    {
        public string Text { get; set; } = "";

        public Vector2 anchoredPosition { get; set; }
    }
}
