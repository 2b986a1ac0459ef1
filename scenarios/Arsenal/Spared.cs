using Vorax.Content.Bosses;
using static Vorax.Player.PlayerHand;

namespace Vorax.Scenarios;

/// <summary>What a weapon is meant not to harm.</summary>
/// <param name="Weapon">The weapon.</param>
/// <param name="Prey">Names of <see cref="Scenarios.Prey.All"/>.</param>
/// <param name="Why">For whoever reads this list.</param>
internal sealed record Spared(HandObjects Weapon, IEnumerable<string> Prey, string Why)
{
    private static readonly Spared[] All =
    [
        new(HandObjects.Railgun, Scenarios.Prey.All.Select(static prey => prey.Name), "its ray strikes nothing but the targets of a shooting range"),
        new(HandObjects.BlackHoleGun, BossCatalogue.All.Select(static boss => boss.Name), "bosses must be shot, and their limbs stay on them"),
    ];

    public static bool Has(HandObjects weapon, Prey prey) => Array.Exists(All, spared => spared.Weapon == weapon && spared.Prey.Contains(prey.Name));
}
