using Vorax.Content.Hud;

namespace Vorax.Content.Online;

/// <summary>Two lines about something large, as easy to read from its foot as from the other end of the hub.</summary>
internal sealed class SkyLabel : Component
{
    // Metres of a letter, and what comes on top for each metre of distance.
    private const float Size = 0.4f;
    private const float SizePerMetre = 0.032f;
    private const float LineShare = 0.62f;

    /// <summary>Letters from its place to the foot of its second line.</summary>
    private const float Foot = 1.4f;

    // From here on it moves out of what it belongs to, until it stands on top of it.
    private const float NearUntil = 90;
    private const float FarFrom = 170;

    // It is drawn so much nearer: no ring of its own cuts through it, and what stands well before it hides it.
    private const float Before = 30;
    private const float MostBefore = 0.5f;

    private const float FadesPerSecond = 5;

    private float near;
    private float? top;

    public TextRenderer Title { get; private set; } = null!;

    public TextRenderer Line { get; private set; } = null!;

    /// <param name="parent">What it is about.</param>
    /// <param name="near">Metres above the middle of that for whoever stands before it.</param>
    /// <param name="top">The height on which it stands for all who see it from afar; none: it stays where it is.</param>
    public static SkyLabel Add(GameObject parent, Color color, float near, float? top = null)
    {
        var label = new GameObject("Label", parent).Add<SkyLabel>();
        (label.near, label.top) = (near, top);
        label.Title = Write(label.Object, 0, 1, color);
        label.Line = Write(label.Object, -1, LineShare, Color.White);
        return label;
    }

    protected override void OnLateFrame()
    {
        if (World.Drawing.MainCamera is not { } eye)
            return;
        var parent = Object.Parent!;
        var middle = parent.Position;
        float distance = Vector3.Distance(middle, eye.Position);
        float size = Size + distance * SizePerMetre;
        float height = top is { } roof ? Maths.Lerp(near, roof + Foot * size * parent.Scale.X, Maths.InverseLerp(NearUntil, FarFrom, distance)) : near;
        var place = middle + new Vector3(0, height, 0);
        float nearer = 1 - Math.Min(Before / Math.Max(distance, 1), MostBefore);
        place = Vector3.Lerp(eye.Position, place, nearer);
        Object.SetPose(place, Maths.LookRotation(place - eye.Position));
        Object.LocalScale = new Vector3(size * nearer);
        bool hasRoom = !PauseMenuController.holdsView && HasRoom(eye, place, distance);
        Title.Alpha = Line.Alpha = Maths.MoveTowards(Title.Alpha, hasRoom ? 1 : 0, FadesPerSecond * Clock.UnscaledDeltaTime);
    }

    private bool HasRoom(Camera eye, Vector3 place, float distance)
    {
        var inView = eye.WorldToViewport(place);
        if (inView.Z <= 0 || Title.LetterCount + Line.LetterCount == 0)
            return true;
        var canvas = World.Overlay.Hud;
        float letter = (eye.WorldToViewport(place + eye.Object.Up * Object.Scale.X).Y - inView.Y) * Canvas.Height;
        float width = MathF.Max(Title.Extent.X, Line.Extent.X) * letter;
        // From the top of the first line to the foot of the second.
        var room = new Rect(
            inView.X * canvas.Width - width / 2, (1 - inView.Y) * Canvas.Height - letter / 2, width, (1.5f + LineShare / 2) * letter);
        return World.Shared<LabelRoom>().Ask(World, this, room, distance);
    }

    private static TextRenderer Write(GameObject label, float height, float size, Color color)
    {
        var text = new GameObject("Words", label) { LocalPosition = new(0, height, 0) }.Add<TextRenderer>();
        text.Style = new TextStyle(size, color)
        {
            Align = TextAlign.Center, Anchor = TextAnchor.Middle, Outline = Color.Hex("#141626CC"), OutlineWidth = 0.09f,
        };
        return text;
    }
}
