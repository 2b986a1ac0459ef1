using Vorax.Engine.Desktop;

namespace Vorax.Scenarios;

/// <summary>Draws the moments that a scenario marks, off screen, and keeps each as a picture.</summary>
public sealed class Photographer(Window window, string folder, string name)
{
    private readonly Renderer renderer = new(window.Gl);

    public int Taken { get; private set; }

    /// <summary>Called when a frame is due to be drawn; only the marked ones are worth the time.</summary>
    public void TakeMarked(World world, List<string> moments)
    {
        if (moments.Count == 0)
            return;
        Directory.CreateDirectory(folder);
        renderer.Draw(world, window.Width, window.Height);
        foreach (string moment in moments)
        {
            string path = Path.Combine(folder, $"{name}-{++Taken:00}-{moment.Replace(' ', '-')}.png");
            Picture.Save(window, path);
            Console.WriteLine($"picture {path}");
        }
        moments.Clear();
        window.Show();
    }
}
