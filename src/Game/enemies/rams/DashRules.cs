namespace Vorax.Enemies;

/// <summary>Where those who dash do so otherwise online, so that it is fair to players far from the server.</summary>
/// <param name="LeastAim">Seconds of warning at least: one that gets lost on its way comes a quarter of a second later.</param>
/// <param name="RamTurnRate">
/// Of rams that take aim. None: they turn as they fly, and so miss whomever they have just passed, even when he hangs still.
/// </param>
public sealed record DashRules(float LeastAim, float? RamTurnRate)
{
    public static readonly DashRules Campaign = new(LeastAim: 0, RamTurnRate: null);
    public static readonly DashRules Online = new(LeastAim: 0.62f, RamTurnRate: 4.5f);

    /// <summary>Those of the present world.</summary>
    public static DashRules present => World.Current.Network is null ? Campaign : Online;
}
