using Vorax.Content.Style;

namespace Vorax.Content.Online;

/// <summary>The trails that players can wear in place of that in their own colour.</summary>
public static class Trails
{
    private const float Brightness = 1.8f;
    private const float SecondsSeen = 1.4f;

    /// <summary>Racers fly in each other's: a band of light past one's eyes hides the next ring.</summary>
    private const float ClearOfEye = 18;

    public static readonly IReadOnlyList<TrailCosmeticData> All =
    [
        Make("Ember", 5, PlayerColors.Heat, PlayerColors.Danger),
        Make("Meadow", 5, PlayerColors.Missile, PlayerColors.Grenade),
        Make("Thunder", 10, PlayerColors.Streak, PlayerColors.Lightning),
        Make("Candy", 10, PlayerColors.Laser, PlayerColors.Missile),
        Make("Dusk", 15, PlayerColors.Heat, PlayerColors.BlackHole),
        Make("Nebula", 20, PlayerColors.Lightning, PlayerColors.Laser),
    ];

    /// <summary>The form that all trails of players share.</summary>
    internal static TrailRenderer AddTo(GameObject carrier)
    {
        var trail = carrier.Add<TrailRenderer>();
        trail.Time = 0.9f;
        trail.PointDistance = 0.8f;
        trail.ClearOfEye = ClearOfEye;
        trail.Width = Curve.Linear(0, 0.28f, 1, 0.02f);
        return trail;
    }

    private static TrailCosmeticData Make(string name, ulong price, Color near, Color far)
    {
        var colors = new ColorGradient(
            (0, near.Lit(Brightness).WithAlpha(0.9f)), (0.5f, far.Lit(Brightness).WithAlpha(0.7f)), (1, far.WithAlpha(0)));
        var template = new Template($"{name} trail", carrier =>
        {
            var trail = AddTo(carrier);
            trail.Time = SecondsSeen;
            trail.Colors = colors;
        });
        return new TrailCosmeticData(template.Name, template) { displayName = $"trail_{name.ToLowerInvariant()}", price = price };
    }
}
