using Language = Vorax.LocalizationManager.Language;

namespace Vorax.Tests;

public sealed class LocalizationTests : IDisposable
{
    private const string Table =
        "\"Id\";\"English\";\"French\"\r\n" +
        "\"greet\";\"Hello\";\"Bonjour\"\r\n" +
        "\"greet\";\"Again\"\n" +
        "\"score\";\"[NUMBER] points; [number]\"\n" +
        "\"shoot\";\"Hold [FIRE]\";\"Maintenez [FIRE]\"\n" +
        "\"quote\";\"He said \"\"go\"\"\"\n" +
        "\"bare\";words\n" +
        ";\"nobody\"\n";

    private readonly World world = new();
    private readonly LocalizationManager manager;
    private readonly List<string> warnings = [];

    public LocalizationTests()
    {
        var place = new GameObject("Texts");
        manager = place.Add<LocalizationManager>();
        manager.file = Table;
        place.Enter();
        GameSettingsManager.language = Language.English;
        Log.Written += Warned;
    }

    public void Dispose()
    {
        Log.Written -= Warned;
        world.Dispose();
    }

    private void Warned(LogLevel level, string text)
    {
        if (text.StartsWith("Localization error"))
            warnings.Add(text);
    }

    [Theory]
    [InlineData("greet", Language.English, "Hello", 0)]
    [InlineData("greet", Language.French, "Bonjour", 0)]
    [InlineData("greet", Language.German, "Hello", 1)]
    [InlineData("greet", Language.Undefined, "Hello", 1)]
    [InlineData("quote", Language.English, "He said \"go\"", 0)]
    [InlineData("score", Language.English, "[NUMBER] points; [number]", 0)]
    [InlineData("bare", Language.English, "", 1)]
    [InlineData("nothing", Language.English, "", 1)]
    [InlineData("nothing", Language.French, "", 2)]
    public void A_text_falls_back_to_English_and_then_to_nothing(string id, Language language, string expected, int warned)
    {
        Assert.Equal(expected, manager.GetString(id, language));
        Assert.Equal(warned, warnings.Count);
    }

    [Fact]
    public void Without_letters_for_a_language_the_game_speaks_English()
    {
        world.Drawing.HasLetter = static letter => letter < 0x3000;
        GameSettingsManager.language = Language.Korean;
        Assert.Equal(Language.English, manager.GetLanguage());
        GameSettingsManager.language = Language.French;
        Assert.Equal("Bonjour", manager.GetString("greet"));
    }

    [Fact]
    public void Variables_take_the_place_of_their_names()
    {
        var text = new LocalizableString(" SCORE ") { prepend = "> ", variables = [new("number", "[RANK]"), new("rank", "5")] };
        Assert.Equal("> 5 points; [number]", text.GetValue());
        var copy = text.Clone();
        text.variables[1].value = "6";
        Assert.Equal("> 5 points; [number]", copy.GetValue());
        Assert.Equal("", new LocalizableString().GetValue());
    }

    [Fact]
    public void A_text_names_the_keys_that_hold_now()
    {
        var text = new KeyText("shoot");
        Assert.Equal("Hold Left Mouse Button", text.GetValue());
        world.Actions.settings.bindings.Replace(PlayerAction.Fire, Control.MouseLeft, Control.X);
        Assert.Equal("Hold X", text.GetValue());
        GameSettingsManager.language = Language.French;
        Assert.Equal("Maintenez X", text.GetValue());
        world.Actions.device = InputDevice.Gamepad;
        Assert.Equal("Maintenez RT", text.GetValue());
    }

    [Fact]
    public void A_sign_follows_the_language_unless_it_holds_plain_words()
    {
        var sign = new GameObject("Sign");
        var shown = sign.Add<Sign>();
        var text = sign.Add<TextLocalizationController>();
        text.localizableString.id = "greet";
        sign.Enter();
        world.Frame(0.01f);
        Assert.Equal("Hello", shown.Text);
        GameSettingsManager.language = Language.French;
        Assert.Equal("Bonjour", shown.Text);
        text.SetString("plain");
        GameSettingsManager.language = Language.English;
        Assert.Equal("plain", shown.Text);
    }

    [Fact]
    public void A_picture_follows_the_language_as_far_as_there_are_pictures()
    {
        var shelf = world.Shared<TextureShelf>();
        foreach (string name in (string[])["Textures/gate", "Textures/gate_french"])
            shelf.Register(name, () => Texture.OfOneColor(name, 0, 0, 0, 0));
        var board = new GameObject("Board");
        var shown = board.Add<PictureRenderer>();
        var picture = board.Add<ImageLocalizationController>();
        picture.spriteId = "gate";
        board.Enter();
        world.Frame(0.01f);
        Assert.Equal("Textures/gate", shown.Picture?.Name);
        Assert.Same(shown.Picture, Assert.Single(board.Get<CanvasPanel>()!.Canvas.Pictures));
        GameSettingsManager.language = Language.French;
        Assert.Equal("Textures/gate_french", shown.Picture?.Name);
        GameSettingsManager.language = Language.German;
        Assert.Equal("Textures/gate", shown.Picture?.Name);
        picture.SetSprite("nothing");
        Assert.Equal("Textures/gate", shown.Picture?.Name);
    }

    [Theory]
    [InlineData("short enough to stay on a line", "short enough to stay on a line")]
    [InlineData("a line with more than thirty letters in it breaks", "a line with more than\nthirty letters in it breaks")]
    [InlineData("a line with its own<br>break is never broken again", "a line with its own\nbreak is never broken again")]
    [InlineData("onewordthatislongerthanthirtyletters", "onewordthatislongerthanthirtyletters")]
    public void Long_subtitles_break_near_the_middle(string text, string expected) =>
        Assert.Equal($"<color=#FF0000FF>{expected}</color>", SubtitleFormat.Lay(text, Color.Hex("#FF0000"), Color.White));

    [Theory]
    [InlineData("one", 1.5)]
    [InlineData("five words make three seconds", 2.75)]
    public void Reading_takes_half_a_second_a_word(string text, float seconds) => Assert.Equal(seconds, SubtitleFormat.ReadingSeconds(text));

    [Fact]
    public void Every_text_of_the_game_exists_in_all_languages()
    {
        const int IdAndLanguages = 1 + LocalizationManager.CSV_NUMBER_OF_LANGUAGES;
        var rows = LocalizationTable.Rows(Content.Texts.TextTable.Load());
        Assert.Empty(rows.Where(static row => row.Take(IdAndLanguages).Count(static field => field != "") < IdAndLanguages).Select(static row => row[0]));
    }

    private sealed class Sign : Component, ITextElement
    {
        public string Text { get; set; } = "";
    }
}
