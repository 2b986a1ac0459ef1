/*
 * Films the hub instead of measuring it. Each hour passes with light visitors only, then whole
 * players join for its last 45 seconds, because a picture is taken from a player's world. Film
 * borrows that world: it adds a camera, hides the hud and marks each view, then undoes both for a
 * picture through the player's own eyes.
 */
using Vorax.Content.Arenas;

namespace Vorax.Scenarios;

// The hub at the end of each hour, always seen from the same places.
public sealed partial class DayScenario
{
    /// <summary>So long whole players are there before each picture.</summary>
    private const double SecondsOfCompany = 45;

    private const double SecondsToFade = 1;

    private static readonly (string Name, Vantage From)[] Views =
    [
        ("landing", new Vantage(new Vector3(0, 132, -330), new Vector3(0, 112, 0))),
        ("bowl", new Vantage(new Vector3(-190, 170, 150), new Vector3(0, 105, 0))),
    ];

    public override string SheetOf => Views[0].Name;

    private IEnumerator<Wait> Film(Bench bench)
    {
        for (int hour = 0; hour < Visitors.Length; hour++)
        {
            crowd.Want(Visitors[hour], full: 0);
            // A full hour spends 3555 seconds here; in the short form the 45 seconds of company
            // come on top.
            Live(bench, static () => false, IsShort ? ShortHours[hour] : Hour - SecondsOfCompany);
            // Whoever looks is one of them.
            crowd.Want(Math.Max(1, Visitors[hour]), full: Math.Clamp(Visitors[hour], 1, MostPlayers));
            Live(bench, static () => false, SecondsOfCompany);
            // Even an hour with 0 visitors asks for one whole player, so somebody is there to look
            // through.
            var seen = crowd.FirstPlayer!.World;
            // Where nobody draws there is no sea.
            seen.Draw ??= static () => { };
            var eye = seen.Create("Eye");
            eye.Add<Camera>().Priority = 100;
            ShowHud(seen, PlayerHUDController.HUDStates.Disabled);
            bench.Run(SecondsToFade);
            foreach (var (name, from) in Views)
            {
                eye.SetPose(from.Place, Maths.LookRotation(from.Sight - from.Place));
                bench.Run(0.1);
                Mark($"{name} in hour {hour + 1}", seen);
                yield return Wait.Frame;
            }
            // Has to go before the last picture, or that would not show the player's own view.
            eye.Destroy();
            ShowHud(seen, PlayerHUDController.HUDStates.Enabled);
            bench.Run(SecondsToFade);
            Mark($"own eyes in hour {hour + 1}", seen);
            yield return Wait.Frame;
        }
    }

    private static void ShowHud(World seen, PlayerHUDController.HUDStates state)
    {
        // EntityManager.Instance depends on the world whose turn it is.
        using var turn = seen.Enter();
        EntityManager.Instance?.player.OrNone()?.hudController?.SetGameHUDState(state);
    }
}
