using Vorax.Content.Arenas;
using Vorax.Content.Bosses;

namespace Vorax.Scenarios;

// What those who arrive, fight a giant, fly away from him and fell him hear, and somebody who is far from all of it.
public sealed partial class HubScenario
{
    /// <summary>Whoever flies past a giant has gone again by then.</summary>
    private const double SecondsOfPassage = 8;

    /// <summary>Whoever stays with him longer hears his piece, and the place's once he has left for so long.</summary>
    private const double SecondsToMeet = 14;
    private const double SecondsToPart = 47;

    /// <summary>A giant's piece ends in its own time.</summary>
    private const double LongestFarewell = 20;

    private const double SecondsOfMusic = 6;

    private static readonly Vector3 BesideGiant = new(0, 60, -120);

    private void ListenToMusic()
    {
        var ears = new List<MusicEar>();
        foreach (var kind in BossCatalogue.All.Where(static kind => Giants.Of(kind) is not null).Take(IsShort ? 1 : int.MaxValue))
            ears.AddRange(ListenToGiant(Giants.Of(kind)!));
        ears.Add(ListenToArena());
        double wrong = ears.Sum(static ear => ear.WrongSeconds);
        int anew = ears.Sum(static ear => ear.BegunAnew);
        string first = ears.Find(static ear => ear.WrongSeconds > 0)?.Wrong ?? "";
        Figure("wrong_music", wrong, "s in which another piece plays than the place's or the giant's");
        Check("wrong_music", wrong == 0, $"{wrong:0.0} s: {first}");
        Check("no_music_begins_anew", anew == 0, $"{anew} times");
    }

    private static MusicEar[] ListenToGiant(SpawnWaveData.SpawnDefinition which)
    {
        using var bench = new Bench(seed: 13);
        bench.Open();
        var (fighter, onlooker) = (bench.Add(RoundTrip, LostShare), bench.Add(RoundTrip, LostShare));
        MusicEar[] ears = [ArriveFromMenu(bench, fighter), ArriveFromMenu(bench, onlooker)];
        var beacon = bench.Server.World.FindAny<GiantsBeacon>()!;
        var place = LevelManager.Instance.freeroamLevel.music;
        bool isNear = false;
        bench.Stepped += () =>
        {
            bool stands = beacon.giant is { isBeaten: false };
            ears[0].Expect(stands && isNear ? Giants.Music[which.entityPrefab!] : place, bench.Now, stands ? isNear ? SecondsToMeet : SecondsToPart : LongestFarewell);
            ears[1].Expect(place, bench.Now, farewell: 0);
        };
        bench.Run(SecondsOfMusic);
        MakeSturdy(bench.Server.World);
        using (bench.Server.World.Enter())
            beacon.Bring(which);
        var away = FiveWorldsLayout.LandingLine[0];
        Stay(BesideGiant, SecondsOfPassage);
        Stay(away, SecondsOfPassage);
        isNear = true;
        Stay(BesideGiant, SecondsToMeet + SecondsOfMusic);
        Stay(away, SecondsOfPassage);
        Stay(BesideGiant, SecondsOfPassage);
        isNear = false;
        Stay(away, SecondsToPart + SecondsOfMusic);
        isNear = true;
        Stay(BesideGiant, SecondsToMeet + SecondsOfMusic);
        using (bench.Server.World.Enter())
            beacon.giant!.Kill(null, DamageTypes.System);
        bench.Run(LongestFarewell + SecondsOfMusic);
        return ears;

        void Stay(Vector3 place, double seconds)
        {
            for (double end = bench.Now + seconds; bench.Now < end; bench.Run(1))
                PlayerPlace.Put(fighter.World, place, Vector3.Zero);
        }
    }

    private static MusicEar ListenToArena()
    {
        using var bench = new Bench(seed: 14, isArena: true);
        bench.Open();
        var ear = ArriveFromMenu(bench, bench.Add(RoundTrip, LostShare));
        bench.Stepped += () => ear.Expect(LevelManager.Instance.oilRigDeathmatchLevel.music, bench.Now, farewell: 0);
        bench.Run(SecondsOfMusic);
        return ear;
    }

    private static MusicEar ArriveFromMenu(Bench bench, Machine client)
    {
        var ear = new MusicEar(client.World);
        using (client.World.Enter())
            client.World.Sound.Post(nameof(AudioManager.MusicEvents.Music_Play_Menus));
        Arrive(bench, client);
        return ear;
    }

    private static void MakeSturdy(World server)
    {
        using var turn = server.Enter();
        foreach (var player in EntityManager.Instance!.players)
            player.health = player.healthMax = Sturdy;
    }
}
