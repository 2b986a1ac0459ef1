namespace Vorax.Engine.Desktop;

/// <summary>
/// Gives a world the system's loudspeakers. While there are none it looks for them beside the game: whoever switches his headphones
/// on later hears from then on.
/// </summary>
/// <param name="sound">What wants to be heard.</param>
/// <param name="open">Opens them; none while the system has none.</param>
public sealed class Loudspeakers(SoundEngine sound, Func<ISoundOutput?> open) : IDisposable
{
    private const float SecondsBetweenLooks = 3;

    private ISoundOutput? output;
    private Task<ISoundOutput?>? search;
    private float untilNextLook;

    public void Open()
    {
        if (!Take(open()))
            Log.Warning("No sound card answers: the game plays on in silence until one does.");
    }

    /// <param name="seconds">Real time since the last call.</param>
    public void Follow(float seconds)
    {
        if (output is not null)
            return;
        untilNextLook -= seconds;
        if (search is null && untilNextLook <= 0)
            search = Task.Run(open);
        if (search is not { IsCompleted: true } ended)
            return;
        search = null;
        untilNextLook = SecondsBetweenLooks;
        if (Take(ended.GetAwaiter().GetResult()))
            Log.Info("A sound card answers: the game can be heard.");
    }

    public void Dispose() => output?.Dispose();

    private bool Take(ISoundOutput? found)
    {
        sound.Output = output = found;
        return found is not null;
    }
}
