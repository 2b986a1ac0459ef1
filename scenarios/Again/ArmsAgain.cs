/*
 * Flies into the brain of the maw again and again and compares its arms with those of the first
 * look. Try brings the fight up, lets the arms grow and counts them; each round then kills all
 * glands, waits for the portal zone, leaves through the portal, and counts again after the same
 * time. The local functions at its end keep bot and visitor playing while it waits.
 */
using Vorax.Content.Bosses;

namespace Vorax.Scenarios;

/// <summary>After each visit to its brain all arms of the maw stand as at first, with all their glands.</summary>
internal sealed class ArmsAgain : SecondVisit
{
    /// <summary>
    /// Visit n stays n * 1.5 seconds, so a full run goes from 1.5 to 9; a short run makes two
    /// visits.
    /// </summary>
    private const int Visits = 6;

    /// <summary>Until the last has grown, and an attack has begun meanwhile.</summary>
    private const float Growth = 7;

    /// <summary>Metres that a root may be off its place.</summary>
    private const float Straight = 1;

    public override string Name => "arms";

    public override IEnumerator<Wait> Try()
    {
        yield return Wait.Run(Guest.Enter(BossCatalogue.All.Single(static kind => kind.Name == "maw").Level));
        yield return Wait.Run(new BossFight(Guest, Player, new BossWatch(World)).GetReady());
        var bot = BossPlayer.Dodger.Make(Guest.Rig, Player);
        yield return Wait.Run(Guest.Begin(bot));
        var rig = Guest.Rig;
        // Keeps the long test from ending by a death or a fall; it is taken back before the match
        // ends.
        rig.invulnerable = rig.immuneToFallThreshold = true;
        var maw = World.FindAny<MawBoss>()!;
        var way = new MawVisitor(bot);
        yield return Wait.Run(Play(Growth));
        var atFirst = Describe(maw);
        // The first look is held against the rule itself, two glands to an arm. Later ones are
        // held against this look.
        Compare("arms and glands", (maw.tentacles.Count, maw.tentacles.Count * 2), atFirst);
        for (int visit = 1; visit <= (IsShort ? 2 : Visits); visit++)
        {
            foreach (var tentacle in maw.tentacles)
            {
                // Goes through a copy, so that a kill may change the list meanwhile.
                foreach (var gland in tentacle.weakpointMonitor!.remainingWeakPoints.ToArray())
                    gland.Kill(rig, DamageTypes.Projectile);
            }
            yield return Wait.Run(Until(() => maw.isPlayerInPortalZone));
            // Some stay for a moment only.
            yield return Wait.Seconds(visit * 1.5f);
            maw.returnPortal!.WarpPlayer(rig);
            yield return Wait.Run(Until(() => !maw.isPlayerInPortalZone));
            yield return Wait.Run(Play(Growth));
            Compare($"arms and glands after visit {visit}", atFirst, Describe(maw));
        }
        bot.Stop();
        rig.invulnerable = rig.immuneToFallThreshold = false;
        Guest.Match.EndGame(GameManager.GameCompleteCondition.Incomplete);
        yield return Wait.Run(Guest.WaitForReview());
        yield return Wait.Run(Guest.BackToMenu());

        // Gives up after 60 seconds without an error, so the script goes on even if the condition
        // never came true.
        IEnumerator<Wait> Until(Func<bool> condition) => PlayWhile(() => !condition(), 60);

        IEnumerator<Wait> Play(float seconds) => PlayWhile(static () => true, seconds);

        IEnumerator<Wait> PlayWhile(Func<bool> goesOn, float atMost)
        {
            for (double end = World.Clock.Time + atMost; goesOn() && World.Clock.Time < end;)
            {
                way.Lead();
                bot.Play();
                yield return Wait.Frame;
            }
        }
    }

    /// <summary>
    /// An arm stands if it is not incapacitated and its root is less than a metre above or below
    /// its place: 0.4 counts, -3 does not.
    /// </summary>
    private static (int Standing, int Glands) Describe(MawBoss maw) =>
        (maw.tentacles.Count(static arm => !arm.incapacitated && MathF.Abs(arm.tentacleMovementController.boneTransforms[0].LocalPosition.Y) < Straight),
            maw.tentacles.Sum(static arm => arm.weakpointMonitor!.remainingWeakPointCount));
}
