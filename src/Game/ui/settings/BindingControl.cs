namespace Vorax.UI;

/// <summary>Shows the key of an action and lets the player press another one. Escape and Start leave it as it is.</summary>
public sealed class BindingControl : Component
{
    public PlayerAction action;
    public InputDevice device;
    public UIButton button = null!;
    public ITextElement keyText = null!;

    private bool hasAnswer;
    private int shownFor;

    public event Action? OnChanged;

    /// <summary>It waits for a key.</summary>
    public bool isListening { get; private set; }

    private PlayerBindings Bindings => World.Actions.settings.bindings;

    protected override void OnStart() => button.onPressed.Add(Listen);

    protected override void OnEnable() => GameSettingsManager.OnLanguageChanged += Rename;

    protected override void OnDisable()
    {
        GameSettingsManager.OnLanguageChanged -= Rename;
        Stop();
    }

    protected override void OnFrame()
    {
        if (shownFor != World.Actions.nameChanges)
            Show();
        if (!isListening)
            return;
        var pressed = World.Actions.pressedControl;
        if (!hasAnswer && pressed != Control.None)
            Take(pressed);
        // The key that answered must not press a button of the menu as well.
        else if (hasAnswer && !World.Actions.isAnythingHeld)
            Stop();
    }

    public void Show()
    {
        shownFor = World.Actions.nameChanges;
        string name = World.Actions.NameOf(Bindings.First(action, device));
        keyText.Text = isListening && !hasAnswer ? "…" : name == "" ? "–" : name;
    }

    private void Rename(LocalizationManager.Language language) => Show();

    private void Listen()
    {
        isListening = true;
        hasAnswer = false;
        World.Shared<UIElements>().keyListener = this;
        Show();
    }

    private void Stop()
    {
        if (!isListening)
            return;
        isListening = false;
        if (World.Shared<UIElements>().keyListener == this)
            World.Shared<UIElements>().keyListener = null;
        Show();
    }

    private void Take(Control pressed)
    {
        // For a pause these are keys to choose, each on its own device.
        bool isRefusal = pressed is Control.Escape or Control.PadStart && (action != PlayerAction.Pause || pressed.Device() != device);
        if (!isRefusal && pressed.Device() != device)
            return;
        hasAnswer = true;
        if (!isRefusal)
            Bind(pressed);
        Show();
    }

    private void Bind(Control pressed)
    {
        var old = Bindings.First(action, device);
        if (old == Control.None)
            Bindings.Add(action, pressed);
        else
            Bindings.Replace(action, old, pressed);
        OnChanged?.Invoke();
    }
}
