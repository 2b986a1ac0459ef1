namespace Vorax.Engine;

/// <summary>
/// Keyboard, mouse and gamepad as they are. A host reports what happened since the last frame; no press, however short,
/// and no motion, however small, gets lost on the way.
/// </summary>
public sealed class Devices
{
    private const int Count = (int)Control.PadRightStickRight + 1;
    private const float HeldFrom = 0.3f;
    private const float HeldUntil = 0.2f;
    private const float StickEnd = 0.95f;
    private const float LargestRest = 0.9f;
    private const int MostChangesWaiting = 3;

    // Counts, a few millimetres, within about so many seconds. Less is a knock against the desk, or a sensor that drifts.
    private const float MeantMotion = 100;
    private const float MotionSeconds = 1;

    /// <summary>So far, of its whole way, nothing on a gamepad moves by itself: somebody has taken it up.</summary>
    public const float Meant = 0.5f;

    private readonly ButtonState[] states = new ButtonState[Count];
    private readonly float[] amounts = new float[Count];
    private readonly bool[] isDown = new bool[Count];
    private readonly byte[] changesWaiting = new byte[Count];
    private List<KeyStroke> typing = [];
    private List<KeyStroke> typed = [];
    private Vector2 leftStick;
    private Vector2 rightStick;
    private Vector2 motionWaiting;
    private Vector2 recentMotion;
    private float turnsWaiting;

    public Devices()
    {
        for (int i = 0; i < Count; i++)
            states[i] = new ButtonState();
    }

    public ButtonState this[Control control] => states[(int)control];

    /// <summary>Way of the mouse in this frame, in its own counts: x to the right, y downwards.</summary>
    public Vector2 MouseMotion { get; private set; }

    public float WheelTurns { get; private set; }

    /// <summary>The pointer in the picture, from (-1, -1) at the lower left to (1, 1) at the upper right.</summary>
    public Vector2 Pointer { get; set; }

    /// <summary>The game sets this: the mouse moves a pointer. Otherwise the window keeps it and only its motion counts.</summary>
    public bool IsPointerFree { get; set; }

    /// <summary>Names of keys in the player's own keyboard layout, when the host knows them.</summary>
    public Func<Control, string?>? LayoutNames { get; set; }

    /// <summary>A stick that stands no farther from its middle than this share of its way rests. Worn ones need more of it.</summary>
    public float StickRest
    {
        get;
        set => field = Math.Clamp(value, 0, LargestRest);
    } = 0.2f;

    /// <summary>On this one the player pressed something last, or pushed a stick, or he has moved the mouse since.</summary>
    public InputDevice LastUsed { get; private set; }

    public bool IsAnythingHeld { get; private set; }

    public Control PressedControl { get; private set; }

    /// <summary>Grows when keys get other names.</summary>
    public int LayoutChanges { get; private set; }

    /// <summary>What was typed in this frame, in its order.</summary>
    public IReadOnlyList<KeyStroke> Typed => typed;

    /// <summary>What the player reads on the control.</summary>
    public string NameOf(Control control) => LayoutNames?.Invoke(control) ?? control.DisplayName();

    /// <summary>A key or button went down or came up.</summary>
    public void Report(Control control, bool down)
    {
        int i = (int)control;
        if ((uint)i >= Count || isDown[i] == down)
            return;
        isDown[i] = down;
        // One change a frame: a tap within one frame is still a press and a release.
        changesWaiting[i]++;
        if (changesWaiting[i] > MostChangesWaiting)
            changesWaiting[i] -= 2;
        if (down)
            (LastUsed, recentMotion) = (control.Device(), default);
    }

    /// <summary>A key wrote a sign. Its way down is reported for itself.</summary>
    public void ReportTyped(KeyStroke stroke) => typing.Add(stroke);

    /// <summary>The player has changed to another keyboard layout.</summary>
    public void ReportLayout() => LayoutChanges++;

    /// <summary>A trigger, or one direction of a stick, stands at this amount.</summary>
    public void Report(Control control, float amount)
    {
        bool wasDown = isDown[(int)control];
        bool down = amount >= (wasDown ? HeldUntil : HeldFrom);
        if (down != wasDown)
            Report(control, down);
        amounts[(int)control] = amount;
    }

    /// <summary>A stick stands here, x to the right and y upwards. <paramref name="up"/> is the first of its four controls.</summary>
    public void ReportStick(Control up, Vector2 raw)
    {
        (up == Control.PadLeftStickUp ? ref leftStick : ref rightStick) = raw;
        Follow(up, raw);
    }

    public void ReportMotion(Vector2 counts) => motionWaiting += counts;

    public void ReportWheel(float turns)
    {
        turnsWaiting += turns;
        LastUsed = InputDevice.KeyboardAndMouse;
    }

    /// <summary>Everything of that device comes up: it was unplugged, or the window lost the focus.</summary>
    public void ReleaseAll(InputDevice device)
    {
        for (int i = 0; i < Count; i++)
        {
            if (((Control)i).Device() == device)
                Report((Control)i, 0);
        }
        if (device == InputDevice.Gamepad)
            leftStick = rightStick = default;
        else
            (motionWaiting, turnsWaiting) = (default, 0);
    }

    /// <summary>Shows what was reported since the last call. Whoever turns keys into actions calls this once a frame.</summary>
    /// <param name="seconds">Since the last call.</param>
    public void BeginFrame(float seconds)
    {
        recentMotion *= MathF.Exp(-seconds / MotionSeconds);
        recentMotion += motionWaiting;
        if (recentMotion.LengthSquared() > MeantMotion * MeantMotion)
            LastUsed = InputDevice.KeyboardAndMouse;
        Follow(Control.PadLeftStickUp, leftStick);
        Follow(Control.PadRightStickUp, rightStick);
        IsAnythingHeld = false;
        PressedControl = Control.None;
        for (int i = 0; i < Count; i++)
        {
            var state = states[i];
            bool changes = changesWaiting[i] > 0;
            if (changes)
                changesWaiting[i]--;
            bool held = state.Held ^ changes;
            state.Follow(held, (Control)i >= Control.PadLeftTrigger ? amounts[i] : held ? 1 : 0);
            IsAnythingHeld |= state.Held;
            if (state.Pressed)
                PressedControl = (Control)i;
        }
        (typed, typing) = (typing, typed);
        typing.Clear();
        MouseMotion = motionWaiting;
        WheelTurns = turnsWaiting;
        motionWaiting = default;
        turnsWaiting = 0;
    }

    private void Follow(Control up, Vector2 raw)
    {
        float length = raw.Length();
        // Beside a mouse in use, a gamepad that only lies there turns and pulls nothing.
        float rest = LastUsed == InputDevice.Gamepad || length >= Meant ? StickRest : length;
        var stick = length <= rest ? Vector2.Zero : raw / length * Math.Min((length - rest) / (StickEnd - rest), 1);
        Report(up, Math.Max(stick.Y, 0));
        Report(up + 1, Math.Max(-stick.Y, 0));
        Report(up + 2, Math.Max(-stick.X, 0));
        Report(up + 3, Math.Max(stick.X, 0));
    }
}
