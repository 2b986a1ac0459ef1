namespace Vorax.Tests;

public class SpawnPlaceTests : IDisposable
{
    private static readonly Vector3 Center = new(10, 20, 30);

    private readonly TestArena arena = new();
    private readonly SpawnManager spawner;
    private readonly Template thing = new("Thing", static _ => { });

    public SpawnPlaceTests()
    {
        spawner = arena.World.Create("Spawner").Add<SpawnManager>();
        spawner.spawnBounds = new Bounds(Center, new Vector3(100, 40, 60));
    }

    public void Dispose() => arena.Dispose();

    [Theory]
    [InlineData(SpawnWaveData.Formation.Column, 3, 2, 0, "(10, 20, 27) (10, 20, 29) (10, 20, 31)")]
    [InlineData(SpawnWaveData.Formation.Column, 3, 2, 90, "(7, 20, 30) (9, 20, 30) (11, 20, 30)")]
    [InlineData(SpawnWaveData.Formation.Grid, 5, 6, 0, "(8, 18, 30) (10, 18, 30) (12, 18, 30) (8, 20, 30) (10, 20, 30)")]
    [InlineData(SpawnWaveData.Formation.Circle, 4, 5, 0, "(15, 20, 30) (10, 25, 30) (5, 20, 30) (10, 15, 30)")]
    public void Formations_stand_around_their_place_and_turn_as_a_whole(
        SpawnWaveData.Formation formation, int count, float scale, float turn, string places)
    {
        var spawned = spawner.ground.SpawnEntities(new SpawnWaveData.SpawnDefinition
        {
            entityPrefab = thing,
            spawnCountOverride = count,
            position = SpawnWaveData.Position.Center,
            formation = formation,
            formationScale = scale,
            formationRotation = new Vector3(0, turn, 0),
            rotationOffset = new Vector3(0, 30, 0),
        });
        Assert.Equal(places, string.Join(' ', spawned.Select(static one => Rounded(one.Position))));
        Assert.All(spawned, one => Assert.Equal(turn + 30, Maths.ToEuler(one.Rotation).Y, 0.1f));
        Assert.All(spawned, static one => Assert.Null(one.Parent));
    }

    [Fact]
    public void A_container_leaves_its_members_where_they_stood_in_it()
    {
        var group = new Template("Group", o =>
        {
            var place = new GameObject("Place", o) { LocalPosition = new Vector3(0, 0, 4) };
            o.Add<SpawnContainer>().spawnTransforms.Add(new(thing, place));
        });
        var spawned = spawner.ground.SpawnEntities(new SpawnWaveData.SpawnDefinition
        {
            entityPrefab = group,
            position = SpawnWaveData.Position.Center,
            globalRotation = true,
            rotationOffset = new Vector3(0, 90, 0),
        });
        Assert.Equal([false, true], spawned.Select(static one => one.Active));
        Assert.Equal("(14, 20, 30)", Rounded(spawned[1].Position));
    }

    [Theory]
    [InlineData(SpawnWaveData.Position.Random, 0)]
    [InlineData(SpawnWaveData.Position.OnBounds, 1)]
    [InlineData(SpawnWaveData.Position.OnBoundsFlat, 1)]
    [InlineData(SpawnWaveData.Position.CornerRandom, 2)]
    [InlineData(SpawnWaveData.Position.RandomReducedFarFromPlayer, 0)]
    public void Chosen_places_lie_in_the_box_and_touch_as_many_sides_as_they_should(SpawnWaveData.Position position, int sides)
    {
        var box = spawner.spawnBounds;
        for (int i = 0; i < 200; i++)
        {
            var place = spawner.ground.GetSpawnPosition(position);
            Assert.True(box.Contains(place));
            int touched = Enumerable.Range(0, 3).Count(axis => place[axis] == box.Min[axis] || place[axis] == box.Max[axis]);
            Assert.Equal(sides, touched);
        }
    }

    private static string Rounded(Vector3 place) => $"({place.X:0.##}, {place.Y:0.##}, {place.Z:0.##})";
}
