using Vorax.Content.Sounds;

namespace Vorax.Scenarios;

// Whoever hears harm must not take it for success.
public sealed partial class SoundsScenario
{
    /// <summary>Nine in ten pairs of takes lie no farther apart.</summary>
    private const float WidestTakes = 0.9f;

    // Two takes of one sound tell nothing apart: whatever lies no farther from another is taken for it.
    private void FindMistakable()
    {
        var prints = Cues.Where(static cue => Meanings.Of.ContainsKey(cue.Name))
            .ToDictionary(static cue => cue.Name, static cue => cue.Clips.Select(clip => new SoundPrint(clip.Get(), cue.Loops)).ToArray());
        Check("meanings_known", prints.Count == Meanings.Of.Count, string.Join(", ", Meanings.Of.Keys.Except(prints.Keys)));
        float[] takes = [.. prints.Values.SelectMany(static own => own.SelectMany((print, at) => own.Skip(at + 1).Select(print.To))).Order()];
        float alike = takes[(int)(WidestTakes * (takes.Length - 1))];
        var pairs = new List<(float Apart, string Names)>();
        foreach (var (one, own) in prints)
        {
            foreach (var (other, others) in prints)
            {
                if (string.CompareOrdinal(one, other) < 0 && Meanings.Of[one] != Meanings.Of[other])
                    pairs.Add((own.Min(print => others.Min(print.To)), $"{one} and {other}"));
            }
        }
        pairs.Sort();
        foreach (var (apart, names) in pairs.Take(ClosestShown))
            Console.WriteLine($"{apart:0.0} dB between {names}");
        int mistakable = pairs.Count(pair => pair.Apart <= alike);
        Figure("takes_apart", alike, "dB between two takes of one sound, at most but for one pair in ten");
        Figure("mistakable", mistakable, "pairs that ask for different answers");
        Check("mistakable", mistakable == 0, string.Join("; ", pairs.Take(mistakable).Select(static pair => pair.Names)));
    }
}
