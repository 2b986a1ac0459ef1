/*
 * Numbers two subdivision levels from zero: two is 0, three is 1.
 */
namespace Vorax.Campaign;

public enum ShieldSubdivisionLevel
{
    two = 0,
    three = 1,
}
