namespace Vorax.Engine;

/// <summary>The callbacks of physics that a class of components has.</summary>
[Flags]
internal enum Hearing
{
    None = 0,
    Triggers = 1,
    Contacts = 2,
}
