using Vorax.Content.Bosses;

namespace Vorax.Scenarios;

// What players hear who come and go while a giant stands, each as he likes.
public sealed partial class HubScenario
{
    private const int Evenings = 3;
    private const int GuestsOfEvening = 8;
    private const double SecondsOfEvening = 300;

    private const int GuestsInShort = 3;
    private const double ShortEvening = 60;

    /// <summary>Until all have left the landing.</summary>
    private const double SecondsToSpread = 12;

    private const double MostChanges = 0.5;

    /// <summary>In a single minute a fight may begin for everybody.</summary>
    private const double MostInShort = 1;

    /// <summary>Of the time for which somebody has fought a giant for longer than this, he hears that one's piece.</summary>
    private const double SecondsOfRealFight = 30;
    private const double LeastOfFight = 0.7;

    private void ListenToEvenings()
    {
        var rates = new List<double>();
        var (fought, heard) = (0.0, 0.0);
        for (int i = 0; i < (IsShort ? 1 : Evenings); i++)
        {
            var evening = ListenToEvening(World.Random.Range(0, int.MaxValue));
            rates.AddRange(evening.Rates);
            fought += evening.Fought;
            heard += evening.Heard;
        }
        Figure("music_changes", rates.Average(), $"a minute for each player while a giant stands; {rates.Max():0.00} for one");
        Check("music_changes", rates.Average() <= (IsShort ? MostInShort : MostChanges), $"{rates.Average():0.00} a minute");
        // A short evening has hardly begun by then.
        if (IsShort)
            return;
        Figure("fights_with_their_music", heard / fought, $"of the {fought:0} s in which somebody is in the middle of a fight with a giant");
        Check("fights_with_their_music", heard >= LeastOfFight * fought, $"{heard / fought:0.00}");
    }

    private (IEnumerable<double> Rates, double Fought, double Heard) ListenToEvening(int seed)
    {
        using var fight = new GiantFight(seed, IsShort ? GuestsInShort : GuestsOfEvening, RoundTrip);
        var bench = fight.Bench;
        var ears = bench.Clients.Select(static client => new MusicEar(client.World)).ToArray();
        var guests = new HubGuest?[ears.Length];
        for (int i = 0; i < ears.Length; i++)
        {
            int who = i;
            bench.Clients[i].Play((rig, keys) => (guests[who] = new HubGuest(rig, keys, seed + who)).Play);
        }
        bench.Run(SecondsToSpread);
        BossKind[] kinds = [.. BossCatalogue.All.Where(static kind => Giants.Of(kind) is not null)];
        var kind = kinds[new Rng(seed).Range(0, kinds.Length)];
        string piece = Giants.Music[Giants.Of(kind)!.entityPrefab!].ToString();
        fight.Bring(kind);
        double began = bench.Now;
        int[] before = [.. ears.Select(static ear => ear.Changes)];
        var (fought, heard, last) = (0.0, 0.0, began);
        bench.Stepped += () =>
        {
            for (int i = 0; i < ears.Length; i++)
            {
                if (Math.Min(guests[i]!.SecondsWithGiant, bench.Now - began) < SecondsOfRealFight)
                    continue;
                fought += bench.Now - last;
                heard += ears[i].Playing == piece ? bench.Now - last : 0;
            }
            last = bench.Now;
        };
        fight.RunUntilFallen(began + (IsShort ? ShortEvening : SecondsOfEvening));
        double minutes = (bench.Now - began) / 60;
        double[] rates = [.. ears.Select((ear, i) => (ear.Changes - before[i]) / minutes)];
        Console.WriteLine($"music of an evening with {kind.Name}, {minutes:0.0} minutes: {string.Join(", ", rates.Select(static rate => $"{rate:0.00}"))} changes a minute");
        return (rates, fought, heard);
    }
}
