using System.Globalization;

namespace Vorax.Engine;

/// <summary>
/// What a program was started with: words, and options such as "--seed 3" or "--help". Anything that the program does
/// not know is a <see cref="BadOption"/>.
/// </summary>
public sealed class CommandLine
{
    private const int LargestSide = 16384;
    private const string Help = "help";

    /// <summary>What people try first.</summary>
    private static readonly string[] OtherHelp = ["-h", "-?", "/?", "-help"];

    private readonly Dictionary<string, string> options = [];

    /// <param name="flags">Names of options without a value.</param>
    /// <param name="settings">Names of options with a value.</param>
    public CommandLine(string[] arguments, string[] flags, string[] settings)
    {
        var words = new List<string>();
        for (int i = 0; i < arguments.Length; i++)
        {
            string name = arguments[i].StartsWith("--") ? arguments[i][2..] : OtherHelp.Contains(arguments[i]) && flags.Contains(Help) ? Help : "";
            if (name == "")
                words.Add(arguments[i]);
            else if (flags.Contains(name))
                options[name] = "";
            else if (!settings.Contains(name))
                throw new BadOption($"There is no option --{name}; --help shows all.");
            else if (++i < arguments.Length)
                options[name] = arguments[i];
            else
                throw new BadOption($"The option --{name} needs a value.");
        }
        Words = [.. words];
    }

    public string[] Words { get; }

    /// <summary>For a program that knows options alone.</summary>
    public void RefuseWords()
    {
        if (Words is [var word, ..])
            throw new BadOption($"\"{word}\" is no option; --help shows all.");
    }

    public bool Has(string name) => options.ContainsKey(name);

    public string? Text(string name) => options.GetValueOrDefault(name);

    public float? Number(string name)
    {
        if (Text(name) is not { } text)
            return null;
        return float.TryParse(text, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number)
            ? number
            : throw new BadOption($"The option --{name} needs a number, not \"{text}\".");
    }

    /// <param name="least">The smallest that makes sense.</param>
    /// <param name="most">The largest.</param>
    public float? Number(string name, float least, float most) => Number(name) is { } number && (number < least || number > most)
        ? throw new BadOption($"The option --{name} needs a number from {least} to {most}, not {Text(name)}.")
        : Number(name);

    /// <summary>A size such as 1280x720.</summary>
    public (int Width, int Height)? Size(string name)
    {
        if (Text(name) is not { } text)
            return null;
        string[] sides = text.Split('x');
        return sides.Length == 2 && int.TryParse(sides[0], out int width) && int.TryParse(sides[1], out int height)
            && width is > 0 and <= LargestSide && height is > 0 and <= LargestSide
            ? (width, height)
            : throw new BadOption($"The option --{name} needs a size such as 1280x720, not \"{text}\".");
    }
}
