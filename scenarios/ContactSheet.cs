/*
 * Collects paths of pictures and draws them in rows, left to right and top to bottom, onto one
 * black PNG. Add only notes the path, so the files must still be there when Save reads them; with
 * no pictures, Save writes nothing.
 */
using SkiaSharp;

namespace Vorax.Scenarios;

/// <summary>Many pictures on one, as small as people see them in a shop: whatever looks alike there looks alike to everybody.</summary>
internal sealed class ContactSheet(int columns)
{
    private const int Across = 240;
    private const int Gap = 6;

    private readonly List<string> pictures = [];

    public void Add(string picture) => pictures.Add(picture);

    public void Save(string path)
    {
        if (pictures.Count == 0)
            return;
        int high = 0;
        var small = new List<SKBitmap>();
        foreach (string picture in pictures)
        {
            using var whole = SKBitmap.Decode(picture);
            // A picture of 1920 by 1080 becomes 240 by 135. The last height sets that of all rows,
            // so the pictures should have one shape.
            high = whole.Height * Across / whole.Width;
            small.Add(whole.Resize(new SKImageInfo(Across, high), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)));
        }
        // Rounds up: 7 pictures in 3 columns need (7 + 2) / 3 = 3 rows.
        int rows = (small.Count + columns - 1) / columns;
        // Gaps lie only between pictures, so 3 columns are 3 * 246 - 6 = 732 wide.
        using var sheet = new SKBitmap(columns * (Across + Gap) - Gap, rows * (high + Gap) - Gap);
        using (var canvas = new SKCanvas(sheet))
        {
            canvas.Clear(SKColors.Black);
            for (int i = 0; i < small.Count; i++)
                canvas.DrawBitmap(small[i], i % columns * (Across + Gap), i / columns * (high + Gap), SKSamplingOptions.Default);
        }
        small.ForEach(static bitmap => bitmap.Dispose());
        using var png = sheet.Encode(SKEncodedImageFormat.Png, quality: 100);
        using var file = File.Create(path);
        png.SaveTo(file);
    }
}
