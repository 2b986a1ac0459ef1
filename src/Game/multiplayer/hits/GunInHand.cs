namespace Vorax.Multiplayer;

/// <summary>What a server knows of the gun in a player's hand: whatever he says, it shoots no faster and burns no longer than it can.</summary>
public sealed class GunInHand
{
    /// <summary>By so much his clock may be ahead of his shots.</summary>
    private const double Early = 0.05;

    private double readyAt;
    private double gathersSince = double.NegativeInfinity;
    private double restsSince = double.NegativeInfinity;
    private float left;

    /// <summary>When the next blow of a beam is due at the earliest: pressing again brings none sooner.</summary>
    public double nextBlow { get; set; }

    /// <summary>Others see its beam, or what it gathers.</summary>
    public bool isSeen { get; set; }

    /// <summary>Whether something may leave it at that moment. If so, the next has to wait.</summary>
    public bool MayThrow(double moment, float cooldown)
    {
        if (moment < readyAt - Early)
            return false;
        readyAt = Math.Max(moment, readyAt) + cooldown;
        return true;
    }

    /// <summary>Charge that leaves it, at most what he claims. It gathers anew from then on.</summary>
    /// <param name="secondsToCharge">From none to the full one.</param>
    public float Release(double moment, float claimed, float secondsToCharge)
    {
        double gathered = (moment - gathersSince + Early) / secondsToCharge;
        float released = (float)Math.Clamp(claimed, 0, Math.Clamp(gathered, 0, 1));
        // What came early the next charge makes good.
        gathersSince = Math.Max(moment, gathersSince + released * secondsToCharge);
        return released;
    }

    /// <summary>Charge with which a beam begins, at most what he claims.</summary>
    public float BeginBeam(double moment, float claimed)
    {
        double gathered = left + Math.Max(0, moment - restsSince) / LaserGun.SecondsToCharge;
        return (float)Math.Clamp(claimed, 0, Math.Min(1, gathered));
    }

    public void EndBeam(double moment, float charge) => (restsSince, left) = (moment, Math.Max(0, charge));
}
