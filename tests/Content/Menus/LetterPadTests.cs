using Vorax.Content;
using Vorax.Content.Menus;
using static Vorax.Engine.Control;

namespace Vorax.Tests;

public sealed class LetterPadTests : IDisposable
{
    private const string Address = "swamp-quiz.dev:7801";

    private readonly World world = new();

    public LetterPadTests()
    {
        GameContent.Register(world);
        world.Actions.source = new DeviceActions(world.Devices);
        world.Scenes.Load(MainMenu.Scene);
        Run(0.5f);
        MainMenuManager.Instance!.SetLabs();
        Run(1);
        var pads = new List<LetterPad>();
        MainMenuManager.Instance.Object.GetAllInChildren(pads, includeInactive: true);
        pads.Single(static pad => pad.Object.Name == "online_address_question").Open("localhost:7777");
        Run(0.5f);
    }

    /// <summary>Where each layout has the signs of the address, and what it writes there.</summary>
    public static TheoryData<string, Control[], string> Layouts => new()
    {
        {
            "French", [S, Z, Q, Semicolon, P, Digit6, A, U, I, W, Comma, D, E, V, Period, Digit7, Digit8, Digit0, Digit1],
            "swamp-quiz.dev:è_à&"
        },
        {
            "German", [S, W, A, M, P, Slash, Q, U, I, Y, Period, D, E, V, Period, Digit7, Digit8, Digit0, Digit1],
            Address
        },
        {
            "Dvorak", [Semicolon, Comma, A, M, R, Apostrophe, X, F, G, Slash, E, H, D, Period, Z, Digit7, Digit8, Digit0, Digit1],
            Address
        },
        {
            "Russian", [S, W, A, M, P, Minus, Q, U, I, Z, Slash, D, E, V, Digit6, Digit7, Digit8, Digit0, Digit1],
            "ыцфьз-йгшя.вум:7801"
        },
    };

    public void Dispose() => world.Dispose();

    [Theory]
    [MemberData(nameof(Layouts))]
    public void Everybody_types_a_friends_address_on_his_own_keyboard(string layout, Control[] keys, string written)
    {
        foreach (var (key, sign) in keys.Zip(written))
        {
            world.Devices.ReportTyped(new KeyStroke(key, sign));
            Press(key);
        }
        Press(Enter);
        Assert.True(Address == GameSettingsManager.serverAddress.ToString(), $"{layout}: {GameSettingsManager.serverAddress}");
    }

    [Fact]
    public void Whoever_takes_a_sign_away_keeps_the_others()
    {
        Press(Backspace);
        world.Devices.ReportTyped(new KeyStroke(Digit8, '8'));
        Press(Digit8);
        Press(Enter);
        Assert.Equal("localhost:7778", GameSettingsManager.serverAddress.ToString());
    }

    [Fact]
    public void Escape_leaves_the_question_and_its_word_alone()
    {
        var before = GameSettingsManager.serverAddress;
        world.Devices.ReportTyped(new KeyStroke(A, 'a'));
        Press(A);
        Press(Escape);
        Press(Enter);
        Assert.Equal(before, GameSettingsManager.serverAddress);
    }

    private void Press(Control key)
    {
        world.Devices.Report(key, true);
        Run(0.1f);
        world.Devices.Report(key, false);
        Run(0.1f);
    }

    private void Run(float seconds)
    {
        for (int i = 0; i < seconds * 60; i++)
            world.Frame(1 / 60f);
    }
}
