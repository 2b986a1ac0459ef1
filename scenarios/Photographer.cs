using Vorax.Engine.Desktop;

namespace Vorax.Scenarios;

/// <summary>Draws the moments that a scenario marks, off screen, and keeps each as a picture.</summary>
/// <param name="window">In which it draws.</param>
/// <param name="folder">Where to keep the pictures.</param>
/// <param name="name">With which their names begin.</param>
/// <param name="sheetOf">Words in the names of the moments that also belong on one sheet.</param>
public sealed class Photographer(Window window, string folder, string name, string? sheetOf = null)
{
    private const int OnRow = 5;

    private readonly ContactSheet sheet = new(OnRow);
    private readonly Renderer renderer = new(window.Gl);

    public int Taken { get; private set; }

    /// <summary>Width to height of the pictures: the game lays itself out for it from the first frame on.</summary>
    public float Aspect => (float)window.Width / window.Height;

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
            if (sheetOf is not null && moment.Contains(sheetOf, StringComparison.Ordinal))
                sheet.Add(path);
        }
        moments.Clear();
        window.Show();
    }

    public void SaveSheet() => sheet.Save(Path.Combine(folder, $"{name}-sheet.png"));
}
