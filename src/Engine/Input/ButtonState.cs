namespace Vorax.Engine;

/// <summary>One button or action as the present frame sees it.</summary>
public sealed class ButtonState
{
    public bool Held { get; private set; }

    /// <summary>True for the one frame in which it went down.</summary>
    public bool Pressed { get; private set; }

    /// <summary>True for the one frame in which it came up.</summary>
    public bool Released { get; private set; }

    /// <summary>How far it is pressed, 0 to 1.</summary>
    public float Amount { get; private set; }

    /// <summary>Takes the state of a new frame; the edges follow from the old one.</summary>
    public void Follow(bool held) => Follow(held, held ? 1 : 0);

    public void Follow(bool held, float amount)
    {
        Pressed = held && !Held;
        Released = !held && Held;
        Held = held;
        Amount = amount;
    }

    /// <summary>Changes the state without an edge: nobody learns of a press or a release.</summary>
    public void Settle(bool held)
    {
        Pressed = false;
        Released = false;
        Held = held;
        Amount = held ? 1 : 0;
    }
}
