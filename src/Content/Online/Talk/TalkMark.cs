using Vorax.Content.Hud;

namespace Vorax.Content.Online;

/// <summary>A microphone at the lower edge for as long as others hear the player.</summary>
internal sealed class TalkMark : HudPart
{
    private const float Size = 34;
    private const float Radius = 32;
    private const float FromEdge = -74;

    /// <summary>Turns a second of the ring that breathes around it.</summary>
    private const float Pace = 1.2f;

    protected override float Shown => VoiceChatController.Instance?.voiceComms.Players.Exists(static player => player is { IsLocal: true, IsSpeaking: true }) == true ? 1 : 0;

    protected override void OnCreate() => (Anchor, Place) = (Anchors.Bottom, new Vector2(0, FromEdge));

    protected override void Draw(Canvas canvas)
    {
        float breath = 0.5f + 0.5f * MathF.Sin((float)Clock.UnscaledTime * Pace * MathF.Tau);
        canvas.Circle(Vector2.Zero, Radius, Color.Black.WithAlpha(0.45f));
        canvas.Ring(Vector2.Zero, Radius + 3 * breath, 2.5f, MatchColors.Light.WithAlpha(0.9f - 0.4f * breath));
        canvas.Icon(Icons.Microphone, Vector2.Zero, Size, MatchColors.Light);
    }
}
