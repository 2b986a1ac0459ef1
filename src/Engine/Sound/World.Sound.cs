namespace Vorax.Engine;

public sealed partial class World
{
    /// <summary>Sounds by name. Works the same without loudspeakers.</summary>
    public SoundEngine Sound => field ??= new SoundEngine(this);

    partial void Listen() => Sound.Step();
}
