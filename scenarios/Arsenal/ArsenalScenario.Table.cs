/*
 * Tries each weapon on each kind of prey at several speeds and prints the outcome as a table.
 * FillTables makes one TrialSky for home and one with a round trip for online, and FillTable goes
 * through the cells of each. Try returns the marks of one cell and adds whatever contradicts
 * Spared or does no harm to a shared list, which decides the check at the end.
 */
using System.Text;
using static Vorax.Player.PlayerHand;

namespace Vorax.Scenarios;

// Each weapon with each target at each speed: a well aimed shot harms, unless it is meant not to.
public sealed partial class ArsenalScenario
{
    /// <summary>
    /// The value of Only that makes Script fill the tables and nothing else.
    /// </summary>
    private const string Table = "table";
    private const float OnlineRoundTrip = 0.08f;

    /// <summary>Metres a second towards the target.</summary>
    private static readonly float[] Speeds = [0, 30, 60, 90];

    /// <summary>Whatever gets lost by speed is lost there.</summary>
    private static readonly float[] FewSpeeds = [90];

    /// <summary>
    /// Taken from the enum, so a new weapon joins the table by itself.
    /// </summary>
    private static readonly HandObjects[] Weapons = [.. Enum.GetValues<HandObjects>().Where(static held => held != HandObjects.EmptyHand)];

    private IEnumerator<Wait> FillTables()
    {
        using (var home = new TrialSky(World.Random.Range(0, int.MaxValue)))
            yield return Wait.Run(FillTable("home", home, Prey.All));
        // This filter runs again for the header and for each row, so its answers must stay the
        // same or the columns would no longer match.
        using (var hub = new TrialSky(World.Random.Range(0, int.MaxValue), OnlineRoundTrip))
            yield return Wait.Run(FillTable("online", hub, Prey.All.Where(prey => hub.Knows(prey.Kind) && !(IsShort && prey.IsBoss))));
    }

    private IEnumerator<Wait> FillTable(string place, TrialSky sky, IEnumerable<Prey> preys)
    {
        var speeds = IsShort ? FewSpeeds : Speeds;
        var trial = new WeaponTrial(sky);
        var wrong = new List<string>();
        var table = new StringBuilder($"{place}, at {string.Join(", ", speeds)} m/s: + harms, - does nothing, . is not meant to\n{"",-16}");
        foreach (var prey in preys)
            table.Append($"{prey.Name,-9}");
        foreach (var weapon in Weapons)
        {
            table.Append($"\n{weapon,-16}");
            foreach (var prey in preys)
            {
                table.Append($"{Try(trial, weapon, prey, speeds, wrong),-9}");
                // Try runs within one frame; this lets the world go on between cells.
                yield return Wait.Frame;
            }
        }
        Console.WriteLine(table);
        Check($"weapons_harm_{place}", wrong.Count == 0, string.Join("; ", wrong));
        Check($"weapons_faults_{place}", sky.Faults == 0, $"{sky.Faults} were logged");
    }

    /// <returns>A mark for each speed.</returns>
    private string Try(WeaponTrial trial, HandObjects weapon, Prey prey, float[] speeds, List<string> wrong)
    {
        if (Spared.Has(weapon, prey))
        {
            // Once is enough to see whether that still holds.
            if (!IsShort && trial.Harms(weapon, prey, speeds[0]))
                wrong.Add($"{weapon} harms {prey.Name}, which it is meant to spare");
            return new string('.', speeds.Length);
        }
        // Collected into an array, so each speed is tried once. If 60 and 90 fail among 0, 30, 60
        // and 90, the cell reads ++-- and the list gets one entry for both.
        float[] lost = [.. speeds.Where(speed => !trial.Harms(weapon, prey, speed))];
        if (lost.Length > 0)
            wrong.Add($"{weapon} does nothing to {prey.Name} at {string.Join(", ", lost)} m/s");
        return string.Concat(speeds.Select(speed => lost.Contains(speed) ? '-' : '+'));
    }
}
