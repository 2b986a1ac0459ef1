/*
 * Steers one player through scripted keys, step by step, with a SwingBot for the swinging. Play is
 * called once per step: it moves the bot's own time on, swings, boosts and changes guns, or holds
 * the player still while the rests function says so. The bot's number shifts its time, goal, speed
 * and guns.
 */
namespace Vorax.Scenarios;

/// <summary>Does everything that others can see of somebody: swings, boosts, hooks what moves, changes what he holds.</summary>
internal sealed class CompanyBot
{
    private const float SecondsOfBoost = 0.7f;
    private const float BetweenBoosts = 5;
    private const float BetweenGuns = 4;

    private static readonly Vector3 Middle = new(0, 120, 0);

    private readonly GrapplePlayer rig;
    private readonly ScriptedActions keys;
    private readonly Func<bool> rests;
    private readonly SwingBot pilot;
    private readonly int number;
    private float time;
    private int guns;

    /// <param name="number">No two do the same at the same time.</param>
    public CompanyBot(GrapplePlayer rig, ScriptedActions keys, int number, Func<bool> rests)
    {
        (this.rig, this.keys, this.number, this.rests) = (rig, keys, number, rests);
        time = number * 0.7f;
        // Numbers 0 to 15 fill a grid of four by four, 40 apart. Number 5 aims at x -20 and z -20
        // from the middle, with a wanted speed of 80.
        pilot = new SwingBot(rig, keys) { Goal = Middle + new Vector3(number % 4 * 40 - 60, 0, number / 4 * 40 - 60), WantedSpeed = 40 + number * 8 };
        // Every third bot wants a hook point that belongs to a networked object, or none if there
        // is no such point.
        if (number % 3 == 0)
            pilot.Wanted = EntityManager.Instance!.hookPoints.FirstOrDefault(static point => point.Object.GetInParents<NetworkIdentity>() is not null);
    }

    public void Play()
    {
        if (rests())
        {
            Rest();
            return;
        }
        time += rig.Clock.DeltaTime;
        pilot.Play();
        keys.Hold(PlayerAction.Boost, time % BetweenBoosts < SecondsOfBoost ? 1 : 0);
        // Number 15 starts at 10.5 s, already past 4 and 8, so it changes guns in each of its
        // first two steps.
        if (time > (guns + 1) * BetweenGuns)
            ChangeGun(rig.handLeft);
    }

    private void Rest()
    {
        pilot.LetGo();
        keys.Release(PlayerAction.Boost);
        rig.StopPlayerImmediate(unhookGrapples: true);
    }

    private void ChangeGun(PlayerHand hand)
    {
        guns++;
        var gun = (PlayerHand.HandObjects)((guns + number) % 3);
        hand.StartRoutine(hand.SetActiveHandObject(gun, silent: true));
    }
}
