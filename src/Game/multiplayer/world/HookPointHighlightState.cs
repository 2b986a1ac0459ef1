/*
 * A HookPoint stores one of these; None, being 0, is its default.
 */
namespace Vorax.Multiplayer;

public enum HookPointHighlightState
{
    None = 0,
    Targeted = 1,
    ZipInRange = 2,
    ZipTargetted = 3,
}
