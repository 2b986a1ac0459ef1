/*
 * Tells sun from glow; a new Light starts as Sun, value 0.
 */
namespace Vorax.Engine;

public enum LightKind
{
    Sun,
    Glow,
}
