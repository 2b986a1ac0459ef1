namespace Vorax.Engine;

public sealed partial class World
{
    /// <summary>Sounds by name. Works the same without loudspeakers.</summary>
    public Sounds Sound => field ??= new Sounds(this);

    partial void Listen() => Sound.Step();
}
