using Vorax.Engine.Desktop;

namespace Vorax.Scenarios;

/// <summary>Draws the moments that a scenario marks, off screen, and keeps each as a picture.</summary>
public sealed class Photographer(Window window, string folder, string name)
{
    private readonly Renderer renderer = new(window.Gl);

    public int Taken { get; private set; }

    /// <summary>Called when a frame is due to be drawn; only the marked ones are worth the time.</summary>
    public void TakeMarked(World world, List<(string Name, World? Seen)> moments)
    {
        if (moments.Count == 0)
            return;
        Directory.CreateDirectory(folder);
        foreach (var (moment, seen) in moments)
        {
            renderer.Draw(seen ?? world, window.Width, window.Height);
            string path = Path.Combine(folder, $"{name}-{++Taken:00}-{moment.Replace(' ', '-')}.png");
            Picture.Save(window, path);
            Console.WriteLine($"picture {path}");
        }
        moments.Clear();
        window.Show();
    }
}
