using Vorax.Content.Enemies;

namespace Vorax.Scenarios;

/// <summary>On a server: targets that swing before the players as fast as somebody on a rope, and dodge. Whoever is shot comes back.</summary>
internal sealed class TargetRange : Component
{
    private const int Count = 10;
    private const float Between = 9;

    /// <summary>Metres to each side, and radians a second: 40 m/s in the middle.</summary>
    private const float Swing = 40;
    private const float Pace = 1;

    private const float Dodge = 5;
    private const float SecondsOfDodge = 0.8f;

    private readonly GameObject?[] targets = new GameObject?[Count];

    protected override void OnFrame()
    {
        if (Ground.home is not { } ground)
            return;
        for (int i = 0; i < Count; i++)
        {
            var place = ground.box.Center + Offset(i, (float)Clock.Time + i * 1.9f);
            if (targets[i]?.Get<GrappleEnemy>() is not { isActivatingOrAlive: true })
                targets[i] = ground.Spawn(TrainingTargetTemplate.Template, place, Quaternion.Identity);
            else
                targets[i]!.Position = place;
        }
    }

    private static Vector3 Offset(int row, float time)
    {
        float dodge = Math.Abs(time / SecondsOfDodge % 2 - 1);
        return new Vector3(Swing * MathF.Sin(time * Pace), 20 + Dodge * dodge, (row - Count / 2) * Between);
    }
}
