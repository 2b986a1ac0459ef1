namespace Vorax.Player;

/// <summary>What may strike players on a server. They are elsewhere: each is judged by where he truly was, once that is known here.</summary>
public abstract class Threat
{
    /// <summary>Who gets the credit.</summary>
    public PlayerEntity? by;

    /// <summary>Shared times between which it is dangerous.</summary>
    public double from;
    public double until;

    /// <summary>It hangs on somebody whom players see late: then they count where they were when they saw it.</summary>
    public bool isSeenLate;

    /// <summary>It can strike nobody any more.</summary>
    public bool isSpent { get; protected set; }

    /// <summary>Whether it strikes somebody on a piece of his way.</summary>
    public abstract bool Meets(in Way player);

    /// <param name="way">That piece, for what hurts as long as it lasts.</param>
    public abstract void Strike(PlayerBody whom, in Way way);

    /// <summary>Nobody asks for it any more.</summary>
    public virtual void End() { }
}
