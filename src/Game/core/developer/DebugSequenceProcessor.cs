namespace Vorax;

/// <summary>Presses of a gamepad's face buttons that open the game for those who build it. Released builds know none.</summary>
/// <param name="sequence">Another one than that of the build.</param>
public sealed class DebugSequenceProcessor(GameObject gameObject, IReadOnlyList<int>? sequence = null)
{
    // The other two use a control and leave the screen.
    private const int Three = 4;
    private const int Four = 8;

    private static readonly Control[] buttons = [Control.PadSouth, Control.PadEast, Control.PadWest, Control.PadNorth];

#if DEBUG
    private static readonly IReadOnlyList<int> debugButtonSequence =
        [Three, Three, Four, Four, Three, Four, Three, Four, Four, Four, Three, Three, Four, Three, Three, Four];
#else
    private static readonly IReadOnlyList<int> debugButtonSequence = [];
#endif

    private readonly IReadOnlyList<int> sequence = sequence ?? debugButtonSequence;
    private int currentDebugPasswordIndex;

    /// <summary>Buttons pressed in the same frame count one after the other.</summary>
    public void Update()
    {
        for (int i = 0; i < buttons.Length; i++)
        {
            if (gameObject.World.Devices[buttons[i]].Pressed)
                ValidateDebugButtonInput(1 << i);
        }
    }

    /// <summary>A wrong press begins the sequence anew, and counts for nothing itself.</summary>
    public void ValidateDebugButtonInput(int button)
    {
        if (sequence.Count == 0)
            return;
        currentDebugPasswordIndex = button == sequence[currentDebugPasswordIndex] ? currentDebugPasswordIndex + 1 : 0;
        if (currentDebugPasswordIndex < sequence.Count)
            return;
        currentDebugPasswordIndex = 0;
        EnableDebug();
    }

    /// <summary>Everything is open, and the menu shows the levels that are being tried.</summary>
    public void EnableDebug()
    {
        gameObject.World.Sound.Post("Player_UI_Play_Health_Pickup", gameObject);
        GameSettingsManager.gameMode = GameSettingsManager.GameModes.Debug;
        SaveDataUtility.CompleteAll(includingStory: false);
    }

    public static void Reset() => GameSettingsManager.gameMode = GameSettingsManager.GameModes.Standard;
}
