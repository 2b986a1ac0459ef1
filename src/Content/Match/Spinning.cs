namespace Vorax.Content.Match;

/// <summary>Turns what waits to be taken, a little askew, so that it catches the eye.</summary>
internal sealed class Spinning : Component
{
    public float degreesPerSecond = 220;

    protected override void OnFrame() =>
        Object.LocalRotation = Maths.Euler(18, (float)(Clock.Time * degreesPerSecond % 360), 0);
}
