/*
 * Plays through the chosen levels with a practised player and draws a small picture into its own
 * offscreen window every tenth of a second. A step added to the renderer counts the broken pixels
 * of each picture. Look adds them up, and the script fails the check at the end if there was a
 * single one.
 */
using Vorax.Content;
using Vorax.Content.Bosses;
using Vorax.Engine.Desktop;

namespace Vorax.Scenarios;

/// <summary>Thousands of pictures of all places and bosses, small and off screen, in search of a pixel that is no number.</summary>
public sealed class PicturesScenario : Scenario
{
    private const int Pictures = 5000;
    private const int ShortPictures = 250;
    private const int Width = 480;
    private const int Height = 270;
    private const float SecondsBetween = 0.1f;

    private readonly BrokenPixels broken = new();
    private Window window = null!;
    private Renderer renderer = null!;
    private MatchGuest guest = null!;
    private int taken;
    private int pixels;
    private string where = "";

    public override string Name => "pictures";

    public override string About => "no picture of any place or boss has a pixel that is no number";

    public override float Seconds => 100_000;

    public override void Build()
    {
        window = new Window(new WindowOptions { Width = Width, Height = Height, IsOffscreen = true });
        renderer = new Renderer(window.Gl);
        renderer.Add(broken);
        World.Scenes.Load(GameContent.FirstScene);
    }

    public override void Finish()
    {
        // The renderer works on the window's Gl, so it goes first.
        renderer.Dispose();
        window.Dispose();
    }

    public override IEnumerator<Wait> Script()
    {
        guest = new MatchGuest(World, Player);
        yield return Wait.Run(guest.WaitForMenu());
        var levels = LevelManager.Instance.adventureLevels.levelList.FindAll(level => Only is null || level.levelName.Contains(Only, StringComparison.Ordinal));
        // In short each place once, and each boss.
        if (IsShort)
            levels = [.. levels.DistinctBy(static level => level.levelEnvironment).Union(levels.Where(static level => BossCatalogue.All.Any(boss => boss.Level == level)))];
        // Shared out in whole pictures: 250 over 12 levels gives 20 each, 240 in all.
        int each = (IsShort ? ShortPictures : Pictures) / levels.Count;
        foreach (var level in levels)
        {
            yield return Wait.Run(guest.Enter(level));
            yield return Wait.Run(guest.GetReady());
            var play = new PractisedPlayer(guest.Rig, Player);
            for (int i = 0; i < each; i++)
            {
                // Plays on frame by frame until the pause is over. Unscaled time keeps the pause
                // the same when the game slows its clock.
                for (double end = World.Clock.UnscaledTime + SecondsBetween; World.Clock.UnscaledTime < end;)
                {
                    guest.Rig.invulnerable = true;
                    play.Play();
                    yield return Wait.Frame;
                }
                Look(level.levelName);
            }
            // Keys still held by the player would otherwise carry over into the next level.
            Player.ReleaseAll();
        }
        Figure("pictures", taken, "looked at");
        Figure("not_a_number", pixels, "pixels");
        Check("not_a_number", pixels == 0, where);
    }

    /// <summary>
    /// Draws the world as it stands and keeps the sum of broken pixels. The place is overwritten
    /// each time, so the check names the last bad picture, while the log has them all.
    /// </summary>
    private void Look(string level)
    {
        renderer.Draw(World, Width, Height);
        taken++;
        if (broken.Count == 0)
            return;
        pixels += broken.Count;
        where = $"{broken.Count} in picture {taken}, in {level}";
        Log.Info(where);
    }
}
