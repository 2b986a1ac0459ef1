namespace Vorax.Enemies;

public enum ShieldSubdivisionLevel
{
    two = 0,
    three = 1,
}
