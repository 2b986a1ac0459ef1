namespace Vorax;

/// <summary>Switches of shaders of which one is on at a time.</summary>
public sealed class KeywordEnum
{
    public List<string> _keywords = [];

    /// <summary>All may be off.</summary>
    public bool _allowNone = true;

    public IReadOnlyList<string> keywords => _keywords;
}
