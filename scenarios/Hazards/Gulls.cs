namespace Vorax.Scenarios;

internal static class Gulls
{
    /// <summary>They come and go as they like: whoever counts what is left in a place must do without them.</summary>
    public static void SendAway(World world)
    {
        var outposts = new List<SeagullOutpost>();
        world.FindAll(outposts);
        outposts.ForEach(static outpost => outpost.Object.Destroy());
        var birds = new List<Seagull>();
        world.FindAll(birds);
        birds.ForEach(static bird => SimplePool.Despawn(bird.Object));
    }
}
