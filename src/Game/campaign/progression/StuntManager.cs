namespace Vorax.Campaign;

/// <summary>Recognises stunts and rewards them.</summary>
public sealed class StuntManager : Singleton<StuntManager>
{
    /// <summary>The flow of the match switches this on and off.</summary>
    public bool stuntsEnabled { get; set; }

    public StuntsReport GetStuntsReport() => new();

    protected override void Initialize() { }
}
