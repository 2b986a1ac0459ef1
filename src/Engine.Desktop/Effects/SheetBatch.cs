namespace Vorax.Engine.Desktop;

/// <summary>
/// Draws the forms and letters of many sheets in one call: canvases over the picture as well as panels and texts in the
/// world. Only a picture or a great many sheets need a call of their own.
/// </summary>
internal sealed class SheetBatch
{
    private const int MostSheets = 32;
    private const int SmallestStore = 1024;

    private static readonly ValueName PictureName = "picture";

    private readonly GpuProgram program;
    private readonly VertexStream<CanvasItem> stream;
    private readonly LetterAtlas letters;
    private readonly int sheetsUniform;
    private readonly int reachUniform;
    private readonly int isOnScreenUniform;
    private readonly Matrix4x4[] sheets = new Matrix4x4[MostSheets];
    private CanvasItem[] items = new CanvasItem[SmallestStore];
    private int itemCount;
    private int sheetCount;
    private Texture? picture;

    public SheetBatch(GpuDevice device, LetterAtlas letters)
    {
        this.letters = letters;
        program = new GpuProgram(device, "sheet", ShaderText.Read("sheet.vert"), ShaderText.Read("sheet.frag"));
        stream = new VertexStream<CanvasItem>(device, perInstance: true, 4, 4, 4, 4, 4, 4, 4, 4);
        sheetsUniform = program.Find("sheets");
        reachUniform = program.Find("reach");
        isOnScreenUniform = program.Find("isOnScreen");
    }

    /// <summary>Colours leave as the screen wants them instead of as light.</summary>
    public bool IsOnScreen { get; set; }

    /// <summary>How much shows of what is added next.</summary>
    public float Opacity { get; set; } = 1;

    /// <summary>What is added next lies on this sheet.</summary>
    public void BeginSheet(Frame frame, in Matrix4x4 toPicture)
    {
        if (sheetCount == MostSheets)
            Flush(frame);
        sheets[sheetCount++] = toPicture;
    }

    public void Add(Frame frame, Canvas canvas)
    {
        int next = 0;
        foreach (ref readonly var item in canvas.Items)
        {
            if (item.Form == CanvasForm.Letter)
                AddLetter(item);
            else if (item.Form == CanvasForm.Picture)
                AddPicture(frame, item, canvas.Pictures[next++]);
            else
                Add(item);
        }
    }

    private void Add(TextRenderer text)
    {
        var letters = text.Letters;
        foreach (var ink in new TextInks(text.Style))
        {
            for (int i = 0; i < letters.Length; i++)
            {
                var color = ink.ColorOf(letters[i]);
                color.A *= text.Alpha;
                var offset = text.OffsetOf(i);
                var item = new CanvasItem
                {
                    Place = letters[i].Position + new Vector2(offset.X, -offset.Y),
                    Axis = Vector2.UnitX,
                    From = color,
                    To = color,
                    Clip = Canvas.NoClip,
                };
                item.SetLetter(letters[i], ink);
                AddLetter(item);
            }
        }
    }

    /// <summary>A panel where it stands in the world.</summary>
    public void Add(Frame frame, CanvasPanel panel)
    {
        BeginSheet(frame, SheetPlace.Of(panel, frame));
        Add(frame, panel.Canvas);
    }

    /// <summary>A text where it stands in the world.</summary>
    public void Add(Frame frame, TextRenderer text)
    {
        BeginSheet(frame, SheetPlace.Of(text, frame));
        Add(text);
    }

    /// <summary>A letter as the canvas describes it: its room begins at its place.</summary>
    private void AddLetter(in CanvasItem letter)
    {
        if (Typeface.IsBlank(letter.Code))
            return;
        var entry = letters.Find(letter.Code);
        if (!entry.IsVisible)
            return;
        // The half stroke that the letter stands on lies above the base line.
        float size = letter.Half.X * Typeface.Scale(letter.Corner);
        float rise = letter.Corner / 2;
        var middle = entry.Corner + entry.Extent / 2 + new Vector2(rise - TextWeight.Regular / 2, rise);
        var offset = new Vector2(middle.X, -middle.Y) * size;
        ref var item = ref Add(letter);
        item.Place += offset.X * item.Axis + offset.Y * new Vector2(-item.Axis.Y, item.Axis.X);
        item.Half = entry.Extent * (size / 2);
        item.Corner = size;
        item.Uv = entry.Uv;
    }

    public void Flush(Frame frame)
    {
        if (itemCount > 0)
        {
            program.Use(frame);
            program.Set(sheetsUniform, sheets.AsSpan(0, sheetCount));
            program.Set(reachUniform, LetterField.Reach);
            program.Set(isOnScreenUniform, IsOnScreen ? 1f : 0);
            program.Set(PictureName, picture ?? Texture.White);
            stream.DrawInstances(frame, items.AsSpan(0, itemCount), corners: 4);
        }
        itemCount = 0;
        picture = null;
        // The sheet in use goes on.
        sheets[0] = sheets[Math.Max(0, sheetCount - 1)];
        sheetCount = Math.Min(sheetCount, 1);
    }

    public void End(Frame frame)
    {
        Flush(frame);
        sheetCount = 0;
    }

    private void AddPicture(Frame frame, in CanvasItem item, Texture texture)
    {
        if (picture is not null && picture != texture)
            Flush(frame);
        picture = texture;
        Add(item);
    }

    private ref CanvasItem Add(in CanvasItem item)
    {
        if (itemCount == items.Length)
            Array.Resize(ref items, itemCount * 2);
        ref var added = ref items[itemCount++];
        added = item;
        added.Sheet = sheetCount - 1;
        added.From.A *= Opacity;
        added.To.A *= Opacity;
        return ref added;
    }
}
