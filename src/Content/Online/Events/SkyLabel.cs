namespace Vorax.Content.Online;

/// <summary>Two lines about something large, as easy to read from its foot as from the other end of the hub.</summary>
internal sealed class SkyLabel : Component
{
    // Metres of a letter, and what comes on top for each metre of distance.
    private const float Size = 0.4f;
    private const float SizePerMetre = 0.032f;
    private const float LineShare = 0.62f;

    // From here on it moves out of what it belongs to, until it stands beside it.
    private const float NearUntil = 90;
    private const float FarFrom = 190;

    private float near;
    private float far;

    public TextRenderer Title { get; private set; } = null!;

    public TextRenderer Line { get; private set; } = null!;

    /// <param name="parent">What it is about.</param>
    /// <param name="near">Metres above the middle of that for whoever stands before it.</param>
    /// <param name="far">The same for all who see it from afar.</param>
    public static SkyLabel Add(GameObject parent, Color color, float near, float far)
    {
        var label = new GameObject("Label", parent).Add<SkyLabel>();
        (label.near, label.far) = (near, far);
        label.Title = Write(label.Object, 0, 1, color);
        label.Line = Write(label.Object, -1, LineShare, Color.White);
        return label;
    }

    protected override void OnLateFrame()
    {
        if (World.Drawing.MainCamera is not { } eye)
            return;
        var middle = Object.Parent!.Position;
        float distance = Vector3.Distance(middle, eye.Position);
        float height = Maths.Lerp(near, far, Maths.InverseLerp(NearUntil, FarFrom, distance));
        var place = middle + new Vector3(0, height, 0);
        Object.SetPose(place, Maths.LookRotation(place - eye.Position));
        Object.LocalScale = new Vector3(Size + distance * SizePerMetre);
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
