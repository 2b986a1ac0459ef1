namespace Vorax.Engine;

public sealed partial class World
{
    public Physics Physics => field ??= new Physics(this);
}
