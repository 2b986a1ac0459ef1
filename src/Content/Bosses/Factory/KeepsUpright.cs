namespace Vorax.Content.Bosses;

/// <summary>Leans a little to where its carrier looks, and no more: it is a building.</summary>
internal sealed class KeepsUpright : Component
{
    private const float Lean = 0.3f;

    protected override void OnLateFrame()
    {
        var ahead = Object.Parent!.Forward;
        Object.Rotation = Maths.LookRotation(ahead with { Y = ahead.Y * Lean });
    }
}
