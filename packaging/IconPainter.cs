/*
 * Draws the game's icon in code and packs it as a PNG, a Windows ICO or a macOS ICNS. All three
 * formats go through Png, which opens a surface of the wanted size, scales it so that the drawing
 * runs from 0 to 1, and hands it to Paint. Paint lays the parts over each other from back to
 * front, so the order of its calls is part of the picture. Ico and Icns put finished PNGs behind
 * headers that hold lengths and positions in bytes, and these have to agree with what is written
 * after them.
 */
using System.Buffers.Binary;
using SkiaSharp;

namespace Vorax.Packaging;

/// <summary>The game's icon: somebody hangs on two ropes, and they are its first letter.</summary>
internal static class IconPainter
{
    private const int WindowSize = 256;

    /// <summary>
    /// Ico writes its entries and its pictures in this order, so one index serves both.
    /// </summary>
    private static readonly int[] SizesOnWindows = [16, 24, 32, 48, 64, 128, 256];
    /// <summary>
    /// Each kind has to be four ASCII letters, since Icns counts on a head of eight bytes for every
    /// picture. Some sizes stand here under two kinds, such as 32 for icp5 and ic11, and are then
    /// drawn and stored twice.
    /// </summary>
    private static readonly (string Kind, int Size)[] KindsOnMac =
        [("icp4", 16), ("icp5", 32), ("ic07", 128), ("ic08", 256), ("ic09", 512), ("ic10", 1024), ("ic11", 32), ("ic12", 64), ("ic13", 256), ("ic14", 512)];

    private static readonly SKColor Night = new(0x12, 0x0B, 0x2E);
    private static readonly SKColor Sea = new(0x0E, 0x5B, 0x6B);
    private static readonly SKColor Cyan = new(0x5C, 0xF2, 0xD6);
    private static readonly SKColor Gold = new(0xFF, 0xB4, 0x4F);
    private static readonly SKColor Ink = new(0xF1, 0xFB, 0xF8);

    /// <summary>
    /// Shares of the icon's side, with y growing downwards. The hooks mirror each other around x =
    /// 0.5, where the pilot hangs, so both ropes have the same length and slope.
    /// </summary>
    private static readonly SKPoint LeftHook = new(0.22f, 0.21f);
    private static readonly SKPoint RightHook = new(0.78f, 0.21f);
    private static readonly SKPoint Pilot = new(0.5f, 0.77f);

    /// <summary>Draws what the projects of the game take their icon from.</summary>
    public static void Draw(string folder)
    {
        Directory.CreateDirectory(folder);
        File.WriteAllBytes(Path.Combine(folder, "Vorax.png"), Png(WindowSize));
        File.WriteAllBytes(Path.Combine(folder, "Vorax.ico"), Ico());
    }

    public static byte[] Png(int size)
    {
        // Premultiplied alpha keeps the corners outside the round ground transparent, as nothing
        // is painted there.
        using var surface = SKSurface.Create(new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Premul));
        // From here one unit is the whole side: a rope 0.085 wide becomes about 22 pixels at 256.
        surface.Canvas.Scale(size);
        // 16, 24 and 32 get the plain drawing, 48 and above the full one.
        Paint(surface.Canvas, isSmall: size < 48);
        using var picture = surface.Snapshot();
        using var png = picture.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }

    /// <summary>All sizes in one file, as macOS wants them.</summary>
    public static byte[] Icns()
    {
        using var file = new MemoryStream();
        // The four zeros hold the place of the total length, which is known only after the last
        // picture and is then written at byte 4.
        file.Write("icns\0\0\0\0"u8);
        foreach (var (kind, size) in KindsOnMac)
        {
            byte[] picture = Png(size);
            file.Write(System.Text.Encoding.ASCII.GetBytes(kind));
            // The length counts its own four bytes and the four of the kind, hence 8 more than the
            // picture: one of 1000 bytes is entered as 1008.
            file.Write(BigEndian(picture.Length + 8));
            file.Write(picture);
        }
        byte[] all = file.ToArray();
        BigEndian(all.Length).CopyTo(all, 4);
        return all;
    }

    /// <summary>
    /// The ICNS format wants the highest byte first whatever the machine does: 1008 becomes 00 00
    /// 03 F0.
    /// </summary>
    private static byte[] BigEndian(int number)
    {
        byte[] bytes = new byte[sizeof(int)];
        BinaryPrimitives.WriteInt32BigEndian(bytes, number);
        return bytes;
    }

    // A list of all pictures with their sizes, then the pictures.
    private static byte[] Ico()
    {
        const int headSize = 6;
        const int entrySize = 16;
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        var pictures = SizesOnWindows.Select(Png).ToList();
        writer.Write((ushort)0);
        writer.Write((ushort)1);
        writer.Write((ushort)pictures.Count);
        // The first picture begins right behind the list: with seven sizes at 6 + 16 * 7 = 118.
        // Each following one begins where the one before it ends.
        int at = headSize + entrySize * pictures.Count;
        for (int i = 0; i < pictures.Count; i++)
        {
            // 256 does not fit into a byte and is written as 0.
            writer.Write((byte)SizesOnWindows[i]);
            writer.Write((byte)SizesOnWindows[i]);
            writer.Write((ushort)0);
            writer.Write((ushort)1);
            writer.Write((ushort)32);
            writer.Write(pictures[i].Length);
            writer.Write(at);
            at += pictures[i].Length;
        }
        // They have to follow in the order of the list without a gap, or the positions written
        // above point into the wrong picture.
        pictures.ForEach(writer.Write);
        return file.ToArray();
    }

    // On a square from 0 to 1.
    private static void Paint(SKCanvas canvas, bool isSmall)
    {
        // Small icons use the whole square, as a margin would cost pixels that the ropes need.
        float margin = isSmall ? 0 : 0.05f;
        var ground = new SKRoundRect(new SKRect(margin, margin, 1 - margin, 1 - margin), 0.2f);
        using (var paint = new SKPaint { IsAntialias = true })
        {
            paint.Shader = SKShader.CreateLinearGradient(new SKPoint(0, 0), new SKPoint(0, 1), [Night, new SKColor(0x2A, 0x1B, 0x5E), Sea], [0, 0.5f, 1], SKShaderTileMode.Clamp);
            canvas.DrawRoundRect(ground, paint);
        }
        // Holds for all that follows, so that glows and thick ropes do not spill over the round
        // corners.
        canvas.ClipRoundRect(ground, antialias: true);
        Glow(canvas, new SKPoint(0.5f, 0.9f), 0.55f, Cyan.WithAlpha(0x70));
        // At 16 pixels 0.15 is still 2.4 pixels wide, where 0.085 would leave about 1.4.
        float width = isSmall ? 0.15f : 0.085f;
        DrawRope(canvas, LeftHook, Cyan, width);
        DrawRope(canvas, RightHook, Gold, width);
        if (!isSmall)
        {
            DrawHook(canvas, LeftHook, Cyan);
            DrawHook(canvas, RightHook, Gold);
        }
        // Comes after the ropes, which both end at this point, so that the light and the diamond
        // cover their ends.
        Glow(canvas, Pilot, 0.2f, Ink);
        DrawDiamond(canvas, Pilot, isSmall ? 0.12f : 0.095f);
    }

    /// <summary>
    /// The colour fades to its own transparent form exactly at the radius of the circle, so no edge
    /// is seen.
    /// </summary>
    private static void Glow(SKCanvas canvas, SKPoint centre, float radius, SKColor colour)
    {
        using var paint = new SKPaint { Shader = SKShader.CreateRadialGradient(centre, radius, [colour, colour.WithAlpha(0)], SKShaderTileMode.Clamp) };
        canvas.DrawCircle(centre, radius, paint);
    }

    private static void DrawRope(SKCanvas canvas, SKPoint hook, SKColor colour, float width)
    {
        using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round };
        using var shine = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, width / 2);
        // From wide to narrow, each over the last: a blurred halo, the rope itself, a bright core.
        // For a width of 0.085 they are 0.153, 0.085 and about 0.026. One paint serves all three,
        // so the blur has to be taken off again with null.
        foreach (var (share, tint, blur) in new[] { (1.8f, colour.WithAlpha(0xA0), shine), (1, colour, null), (0.3f, Ink, null) })
        {
            paint.StrokeWidth = width * share;
            paint.Color = tint;
            paint.MaskFilter = blur;
            canvas.DrawLine(hook, Pilot, paint);
        }
    }

    private static void DrawHook(SKCanvas canvas, SKPoint hook, SKColor colour)
    {
        const float radius = 0.085f;
        Glow(canvas, hook, radius * 2.2f, colour.WithAlpha(0x90));
        using var paint = new SKPaint { IsAntialias = true, Color = Night };
        // The dark disc hides the end of the rope; the ring drawn next lies half inside its edge
        // and half outside, from 0.0675 to 0.1025.
        canvas.DrawCircle(hook, radius, paint);
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = 0.035f;
        paint.Color = colour;
        canvas.DrawCircle(hook, radius, paint);
    }

    /// <summary>
    /// The radius is half the width; the height is 1.3 times as much, so 0.095 reaches about 0.124
    /// up and down.
    /// </summary>
    private static void DrawDiamond(SKCanvas canvas, SKPoint centre, float radius)
    {
        using var shape = new SKPathBuilder();
        shape.MoveTo(centre.X, centre.Y - radius * 1.3f);
        shape.LineTo(centre.X + radius, centre.Y);
        shape.LineTo(centre.X, centre.Y + radius * 1.3f);
        shape.LineTo(centre.X - radius, centre.Y);
        shape.Close();
        using var path = shape.Detach();
        using var paint = new SKPaint { IsAntialias = true, Color = Ink };
        canvas.DrawPath(path, paint);
    }
}
