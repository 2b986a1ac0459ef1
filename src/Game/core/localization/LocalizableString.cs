using System.Text;

namespace Vorax;

/// <summary>A text by its id, with fixed words around it and variables in it.</summary>
public sealed class LocalizableString
{
    public string id = "";
    public string prepend = "";
    public string append = "";
    public List<Variable> variables = [];

    public LocalizableString() { }

    public LocalizableString(string id) => this.id = id;

    /// <summary>The text in the present language; empty without an id.</summary>
    public string GetValue()
    {
        if (string.IsNullOrEmpty(id) || LocalizationManager.Instance is not { } manager)
            return "";
        return ProcessValue(manager.GetString(id.Trim().ToLowerInvariant()));
    }

    /// <summary>Puts the fixed words around a text and the variables into it.</summary>
    public string ProcessValue(string value)
    {
        if (string.IsNullOrEmpty(value))
            return "";
        var text = new StringBuilder(prepend).Append(value).Append(append);
        Substitute(text, variables);
        if (LocalizationManager.Instance is { } manager)
            Substitute(text, manager.globalVariables);
        return text.ToString();
    }

    public LocalizableString Clone() => new(id)
    {
        prepend = prepend,
        append = append,
        variables = [.. variables.Select(static variable => new Variable(variable.key, variable.value))],
    };

    private static void Substitute(StringBuilder text, List<Variable> variables)
    {
        foreach (var variable in variables)
            text.Replace($"[{variable.key.ToUpperInvariant()}]", variable.value);
    }

    /// <summary>Its value takes the place of its key, written in capitals between square brackets.</summary>
    public sealed class Variable(string key, string value)
    {
        public string key = key;
        public string value = value;

        public Variable()
            : this("", "") { }
    }
}
