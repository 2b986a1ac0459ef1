using Vorax.Content;
using Vorax.Content.Bosses;
using Vorax.Content.Online;

namespace Vorax.Tests;

public class CastTests
{
    /// <summary>Whoever is missing there would fight on the server, and no player would see him.</summary>
    [Fact]
    public void All_who_come_to_a_beacon_are_shared_with_its_players()
    {
        using var world = new World();
        GameContent.Register(world);
        var coming = BeaconWaves.All.SelectMany(static waves => waves).SelectMany(static wave => wave.spawnDefinitions).Concat(Giants.All)
            .Select(static group => group.entityPrefab!).Distinct().ToList();
        Assert.NotEmpty(coming);
        var shared = Cast.All.ToHashSet();
        var unseen = coming.Concat(coming.SelectMany(CalledUpBy)).Where(template => !shared.Contains(template)).Select(static template => template.Name);
        Assert.Empty(unseen.Distinct());
    }

    // Missiles, minions and limbs live as enemies do. The units of a stream go with their host.
    private static IEnumerable<Template> CalledUpBy(Template template) =>
        template.Specimen.Get<GrappleEnemy>()!.GetAllDependentPrefabsToPreload().Keys
            .Where(static called => called.Specimen.Get<GrappleEnemy>() is not null and not VoraxUnit);
}
