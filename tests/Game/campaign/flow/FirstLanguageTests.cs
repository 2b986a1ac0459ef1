using System.Globalization;
using Vorax.Campaign;
using Vorax.Engine.Desktop;

namespace Vorax.Tests;

public sealed class FirstLanguageTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void Who_hears_his_language_needs_no_subtitles()
    {
        using var output = OpenAlOutput.OpenOffline();
        world.Sound.Output = output;
        Assert.Equal((LocalizationManager.Language.English, false), StartIn("en-GB"));
        world.Sound.Output = null;
    }

    [Theory]
    [InlineData("en-GB", LocalizationManager.Language.English)]
    [InlineData("ja-JP", LocalizationManager.Language.Japanese)]
    public void Without_a_sound_card_everybody_reads(string system, LocalizationManager.Language language) =>
        Assert.Equal((language, true), StartIn(system));

    private static (LocalizationManager.Language Language, bool HasSubtitles) StartIn(string system)
    {
        BootstrapManager.IdentifyInitialLanguage(CultureInfo.GetCultureInfo(system));
        Assert.Equal(GameSettingsManager.storySubtitles, GameSettingsManager.gameplaySubtitles);
        return (GameSettingsManager.language, GameSettingsManager.storySubtitles);
    }
}
