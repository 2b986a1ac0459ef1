namespace Vorax.Engine;

/// <summary>How an object that came with a spawned one is doing.</summary>
internal enum Presence : byte
{
    /// <summary>Switched off; it may come back.</summary>
    Hidden,

    Shown,

    /// <summary>It has left for good while its host lives on.</summary>
    Gone,
}
