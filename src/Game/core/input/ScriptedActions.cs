namespace Vorax;

/// <summary>A player made of code. What it holds stays held until it lets go.</summary>
public sealed class ScriptedActions : IActionSource
{
    private readonly float[] held = new float[Enum.GetValues<PlayerAction>().Length];
    private readonly bool[] tapped = new bool[Enum.GetValues<PlayerAction>().Length];
    private Vector2 turn;
    private float scroll;

    public Vector2 walk { get; set; }

    public Vector2 pointer { get; set; }

    public void Hold(PlayerAction action, float amount = 1) => held[(int)action] = amount;

    public void Release(PlayerAction action) => held[(int)action] = 0;

    public void ReleaseAll() => Array.Clear(held);

    /// <summary>Down for the next frame only.</summary>
    public void Tap(PlayerAction action) => tapped[(int)action] = true;

    /// <summary>Turns the view within the next frame, in degrees to the right and upwards.</summary>
    public void Turn(float right, float up) => turn += new Vector2(right, up);

    public void Scroll(float turns) => scroll += turns;

    public void Fill(PlayerActions actions, float seconds)
    {
        bool anything = false;
        for (int i = 0; i < held.Length; i++)
        {
            float amount = tapped[i] ? 1 : held[i];
            actions[(PlayerAction)i].Follow(amount > 0, amount);
            anything |= amount > 0;
        }
        Array.Clear(tapped);
        actions.isAnythingHeld = anything;
        actions.look = turn;
        actions.walk = walk;
        // A script presses only where it means to.
        actions.isPointing = actions.pointer != pointer || actions[PlayerAction.MenuPoint].Pressed;
        actions.pointer = pointer;
        actions.scroll = scroll;
        turn = default;
        scroll = 0;
    }
}
