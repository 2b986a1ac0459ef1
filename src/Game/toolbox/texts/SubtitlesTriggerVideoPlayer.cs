/*
 * Reports the film's position in milliseconds, or -1 while it is not playing.
 */
namespace Vorax.Toolbox;

/// <summary>Subtitles of the film on the same object. They vanish with it.</summary>
public sealed class SubtitlesTriggerVideoPlayer : SubtitlesTrigger
{
    private IPlayback? player;
    private bool isPlaying;

    protected override void OnStart() => player = Get<IPlayback>();

    protected override void OnDisable() => displayController.Stop();

    protected override int GetPlayPositionMS()
    {
        if (player is { IsPlaying: true })
        {
            isPlaying = true;
            return (int)Math.Round(player.PlaySeconds * 1000);
        }
        // isPlaying holds what the last call saw, so the display is stopped once when the film
        // ends and not on each idle call.
        if (isPlaying)
            displayController.Stop();
        isPlaying = false;
        return -1;
    }
}
