namespace Vorax;

/// <summary>What the platform said.</summary>
/// <param name="Data">Only there without an error.</param>
/// <param name="Error">Null when all went well.</param>
public readonly record struct PlatformAnswer<T>(T? Data, string? Error)
{
    public bool isError => Error is not null;
}
