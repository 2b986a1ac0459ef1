namespace Vorax;

/// <summary>How the player likes the controls. Kept in a file of its own, by name, so that later versions can read it.</summary>
public sealed class ControlSettings
{
    private const string FileName = "Controls.json";

    // Newer versions may know more actions and controls: what they wrote stays.
    private Record record = new();

    /// <summary>Factor on the mouse's way.</summary>
    public float mouseSpeed { get; set; } = 1;

    /// <summary>Factor on the turning speed of stick and keys.</summary>
    public float stickSpeed { get; set; } = 1;

    public bool invertLook { get; set; }

    public PlayerBindings bindings { get; } = new();

    /// <summary>As a new player finds them.</summary>
    public void Reset()
    {
        (mouseSpeed, stickSpeed, invertLook) = (1, 1, false);
        bindings.Reset();
    }

    /// <summary>Where the disk refuses, the log says so and the player keeps his controls until the program ends.</summary>
    public void Save(Storage storage)
    {
        (record.mouseSpeed, record.stickSpeed, record.invertLook) = (mouseSpeed, stickSpeed, invertLook);
        foreach (var action in Enum.GetValues<PlayerAction>())
            WriteDown(action);
        try
        {
            storage.Save(FileName, record);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The keys cannot be saved: {fault.Message}");
        }
    }

    /// <summary>Actions for which the file has no keys came later than it.</summary>
    public void Load(Storage storage)
    {
        if (storage.Load(FileName, static () => new Record()) is not { } stored)
            return;
        record = stored;
        mouseSpeed = record.mouseSpeed;
        stickSpeed = record.stickSpeed;
        invertLook = record.invertLook;
        var newer = Enum.GetValues<PlayerAction>().ToHashSet();
        foreach (var keys in record.keys)
        {
            if (keys.controls.Count > 0 && Enum.TryParse(keys.action, out PlayerAction action) && newer.Remove(action))
                bindings.Set(action, Known(keys.controls));
        }
        foreach (var action in newer)
            bindings.SetBesideOthers(action);
    }

    private void WriteDown(PlayerAction action)
    {
        string name = action.ToString();
        var keys = record.keys.Find(keys => keys.action == name);
        if (keys is null)
            record.keys.Add(keys = new Keys { action = name });
        if (!Known(keys.controls).SequenceEqual(bindings[action]))
            keys.controls = [.. bindings[action].Select(static control => control.ToString())];
    }

    private static IEnumerable<Control> Known(List<string> names)
    {
        foreach (string name in names)
        {
            if (Enum.TryParse(name, out Control control) && Enum.IsDefined(control))
                yield return control;
        }
    }

    private sealed class Record
    {
        public float mouseSpeed = 1;
        public float stickSpeed = 1;
        public bool invertLook;
        public List<Keys> keys = [];
    }

    private sealed class Keys
    {
        public string action = "";
        public List<string> controls = [];
    }
}
