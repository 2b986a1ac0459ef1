/*
 * Checks how `CommandLine` reads its arguments: three spellings of the help flag are accepted, and
 * senseless input ends in `BadOption`.
 */
namespace Vorax.Tests;

public sealed class CommandLineTests
{
    /// <summary>
    /// Declares just one flag and one setting, so `--speed` is unknown to it.
    /// </summary>
    private static CommandLine Read(params string[] arguments) => new(arguments, flags: ["help"], settings: ["fps"]);

    [Theory]
    [InlineData("-h")]
    [InlineData("/?")]
    [InlineData("--help")]
    public void Whoever_asks_for_help_gets_it(string way) => Assert.True(Read(way).Has("help"));

    [Theory]
    [InlineData("--fps", "-5")]
    [InlineData("--fps", "0")]
    [InlineData("--fps", "many")]
    [InlineData("--fps")]
    [InlineData("--speed", "5")]
    [InlineData("fast")]
    [InlineData("-fps")]
    public void What_makes_no_sense_is_answered(params string[] arguments) => Assert.Throws<BadOption>(() =>
    {
        // All three steps run inside the assertion, because the fault may come from any of them.
        var line = Read(arguments);
        line.RefuseWords();
        line.Number("fps", 1, 1000);
    });
}
